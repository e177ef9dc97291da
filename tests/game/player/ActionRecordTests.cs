/*
 * Checks how player actions are recorded, numbered, uploaded and logged. Every record takes its
 * number from one counter that the login sets, so the order in which records are made matters to
 * what the tests expect. The upload test runs a WholeGame against a server and follows a queued
 * action and a late one; the other two need only a TestGame and look at the serialized message and
 * the log file.
 */
using Clientproto;
using Game.Constant;
using Google.Protobuf.Reflection;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Tests.Game.Core;

namespace Tests.Game.Player;

public sealed class ActionRecordTests
{
    /// <summary>Each kind of record fills its own payload field and has a server action id.</summary>
    [Fact]
    public void Every_record_fills_the_part_that_belongs_to_it()
    {
        using var game = new TestGame();
        GameEvents.Dispatch(EventIdDef.UserLogin, new S2C_Login { ActionIndex = 41 });
        // Found by reflection, so a new kind of record is covered as soon as its class exists. It
        // needs a constructor without parameters.
        var types = typeof(PlayerActionRecord)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(PlayerActionRecord)) && !type.IsAbstract)
            .ToList();
        var parts = new HashSet<string>();
        for (int i = 0; i < types.Count; i++)
        {
            var record = (PlayerActionRecord)Activator.CreateInstance(types[i])!;
            record.Reset();
            var action = record.Serialize();
            // The login said 41, so the first record gets 42 and the third 44: each one may use up
            // only a single number.
            Assert.Equal((42 + (ulong)i, game.Now), (action.ActionIndex, action.ActionTime));
            Assert.NotEqual(0u, action.ActionId);
            string part = Assert
                .Single(
                    Clientproto.Action.Descriptor.Fields.InDeclarationOrder(),
                    field => field.FieldType == FieldType.Message && field.Accessor.HasValue(action)
                )
                .Name;
            // Add returns false for a part that was seen before; only the pay order records may
            // share one.
            Assert.True(parts.Add(part) || record is PARPayOrderBase, $"{types[i].Name} shares {part}");
        }
        // Without any types the loop would check nothing and the test would still pass.
        Assert.NotEmpty(parts);
    }

    [Fact]
    public void An_upload_takes_the_queued_actions_and_the_state_but_not_an_action_that_comes_meanwhile()
    {
        using var game = new WholeGame();
        var reports = game.Module<PlayerActionReportModule>();
        reports.AddActionRecord(new PARUnlockFunc { Id = 101 });
        game.Given.Has(ResourceType.Gold, 777);
        // Not awaited yet, so that the next record arrives while the upload is under way.
        var upload = reports.UploadActionRecords();
        var late = new PARUnlockFunc { Id = 102 };
        reports.AddActionRecord(late);
        Assert.True(game.Await(upload));
        Assert.Equal(777, game.Accepted.Gold);
        game.Skip(60);
        // Only the late record is still queued. A minute has passed since it was added, and its
        // action bears the time of collecting.
        var action = Assert.Single(reports.CollectPlayerActionRecords().ActionInfo.ActionList);
        Assert.Equal((late.GetActionIndex(), ServerClock.Now), (action.ActionIndex, action.ActionTime));

        // The server keeps the count, also for an empty batch and the next login.
        for (int i = 0; i < 2; i++)
            Assert.True(game.Await(reports.UploadActionRecords()));
        Assert.Equal(late.GetActionIndex(), game.StoredPlayer.ActionIndex);
        game.Restart();
        // A lower count would give new actions numbers that the server already has.
        Assert.True(PlayerActionRecord.ActionIndex >= late.GetActionIndex());
    }

    [Fact]
    public void The_log_has_a_line_for_each_step()
    {
        using var game = new TestGame();
        HotfixApp
            .GetModule<PlayerActionReportModule>()
            .AddActionRecord(
                new PARActiveArea
                {
                    AreaId = 102,
                    KeyCost = 2,
                    KeyTotal = 5,
                }
            );
        // The app is closed before the file is read, so the line has to be written by then.
        HotfixApp.Instance().Destroy();
        string folder = Path.Combine(game.Loop.World.Services.UserFolder, "logs", "action_records");
        // Both calls of Single count: there is one file, and one line in it.
        string line = Assert.Single(File.ReadAllLines(Assert.Single(Directory.GetFiles(folder))));
        Assert.StartsWith("[2024-05-06 12:00:00Z] { ", line);
        Assert.Contains(
            "\"activeArea\": { \"areaId\": 102, \"resourceData\": { \"subResources\": { \"9\": 2 }, \"resources\": { \"9\": 5 } } }",
            line
        );
        // The file name has month and day without leading zeros, unlike the time within the line.
        Assert.Equal("2024-5-6_12-00-00.log", Path.GetFileName(Directory.GetFiles(folder)[0]));
    }
}
