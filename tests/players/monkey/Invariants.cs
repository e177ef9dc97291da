using System.Collections;
using System.Text.RegularExpressions;
using Clientproto;
using Game.Constant;
using GameEngine;
using Google.Protobuf;
using Hotfix.Common.Utils;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;

namespace Tests.Players.Monkey;

/// <summary>What must hold whatever the player does.</summary>
internal sealed partial class Invariants(WholeGame game)
{
    /// <summary>Flights and the counting that follows them are over by then.</summary>
    private const double Patience = 8;

    private string? _restartFault;

    private IEnumerable<(string Path, int Value)> Counters =>
        [
            ("ResourcesGold/Number", game.Player.Gold),
            ("ResourcesDiamond/Number", game.Player.Diamond),
            ("ResourcesPower/Number", game.Island.CurrentPower),
            ("ResourcesMagic/Number", game.Island.CurrentKey),
            ("ResourcesWorker/Number", game.Island.GetCurrentSceneFreeWorkerCount()),
            ("ResourcesExpSubPanel/TextLevel", game.Island.CurrentLevel),
            ("ResourcesExpSubPanel/TextExp", game.Island.CurrentExp),
        ];

    /// <summary>After every action: no error in the log, and nothing is below zero.</summary>
    public void CheckAlways()
    {
        game.AssertNoUnexpectedErrors();
        if (_restartFault != null)
            game.Fail(_restartFault);
        if (game.HasQuit)
            return;
        foreach (var (window, count) in game.Windows.CountBy(name => name))
            if (count > 1 && window is not ("TipDialog" or "SimpleDialogPanel")) // a tip fades while the next appears, a quit asks over a question
                game.Fail($"{window} is open twice.");
        foreach (var (path, value) in game.Board == null ? [] : Counters)
            if (value < 0)
                game.Fail($"{path} is {value}.");
    }

    /// <summary>On the board, with no window open: counters and views show what the player has.</summary>
    public void CheckAtRest()
    {
        game.AssertHealthy();
        if (!game.Try(() => FindWrongCounter() == null || game.Windows.Count > 0, Patience))
            game.Fail(FindWrongCounter()!);
        if (!game.Try(() => FindStuck() == null || game.Windows.Count > 0, Patience))
            game.Fail(FindStuck()!);
        var state = game.State;
        foreach (var (name, value) in Values(state, ""))
            if (value is < 0 or < 0L && !MayBeNegative().IsMatch(name))
                game.Fail($"The saved {name} is {value}.");
        if (state.Scene.ItemList.DistinctBy(item => item.Index).Count() < state.Scene.ItemList.Count)
            game.Fail("Two items have the same index.");
    }

    /// <summary>Uploads go on. One that a bad server has left unanswered is given up first.</summary>
    public void CheckSaving()
    {
        int uploads = game.Uploads;
        game.Until(() => game.Uploads > uploads || game.HasQuit || game.Module<GuideModule>().IsGuiding(), 45, "an upload", step: .25f);
    }

    /// <summary>What was paid for with real money arrives, also if its order had stopped: the game takes it up again each minute.</summary>
    public void CheckOrders()
    {
        if (!game.Try(() => game.HasQuit || FindMissing() == null, 90, step: 1))
            game.Fail($"This was paid for and does not arrive: {FindMissing()}");

        // What belongs to another island waits for the player there.
        PayedGift? FindMissing() =>
            game.Accepted.PayedGifts.FirstOrDefault(order =>
                !order.Shipped && PayUtils.CanOrderProcessInScene((EmShopType)order.ShopType, order.GiftId, game.Island.CurrentSceneId)
            );
    }

    /// <summary>Called at the title screen: when the island has been loaded, it must be the one that the server has.</summary>
    public void ExpectAcceptedState()
    {
        var accepted = game.Accepted;
        bool isCompared = accepted.Scene is not { AreaList.Count: > 0 }; // nothing was ever uploaded
        GameEvents.Dispatcher.AddEventListener(
            _ =>
            {
                if (isCompared || game.Island.CurrentScene == null)
                    return;
                isCompared = true;
                _restartFault = FindDifference(accepted, game.State);
            },
            (int)EventIdDef.UILoadingChange
        );
    }

    private string? FindDifference(SetData accepted, SetData found)
    {
        EndedFestival.AllowForBubbles(accepted, found);
        // A round of the Great Lamp's work lasts seconds and is not loaded.
        foreach (var lamp in accepted.Scene.ItemList.Where(item => item.Id == GoodsIds.TheGreatLamp))
        {
            (lamp.MineResource.StartTime, lamp.MineResource.NeedTime) = (0, 0);
            (lamp.Building.BuildTime, lamp.Building.Interval) = (0, 0);
        }
        long now = game.World.Time.Now.ToUnixTimeSeconds();
        var (before, after) = (Values(accepted, "").ToDictionary(), Values(found, "").ToDictionary());
        var differences = before
            .Keys.Union(after.Keys)
            .Where(name => !Equals(before.GetValueOrDefault(name), after.GetValueOrDefault(name)) && !ChangesWithTime().IsMatch(name))
            .Where(name => !(before.GetValueOrDefault(name) is long time && time > now && after.ContainsKey(name))) // the clock was set back
            .Select(name => $"{name}: {before.GetValueOrDefault(name)} became {after.GetValueOrDefault(name)}")
            .ToList();
        return differences.Count == 0
            ? null
            : $"The restart differs from the last accepted upload in {string.Join("\n  ", differences.Take(12))}";
    }

    /// <summary>Every number and text in a message that is not zero or empty, by its path.</summary>
    private static IEnumerable<KeyValuePair<string, object>> Values(object? value, string path) =>
        value switch
        {
            null or 0 or 0L or 0UL or "" => [],
            IMessage message => message
                .Descriptor.Fields.InDeclarationOrder()
                .SelectMany(field => Values(field.Accessor.GetValue(message), $"{path}.{field.Name}")),
            IDictionary map => map.Keys.Cast<object>().SelectMany(key => Values(map[key], $"{path}[{key}]")),
            IList list => list.Cast<object>().SelectMany((entry, i) => Values(entry, $"{path}[{(entry as Item)?.Index ?? (ulong)i}]")),
            _ => [new(path, value)],
        };

    /// <summary>Something that an interrupted lesson, tool or window has not let go of.</summary>
    private string? FindStuck()
    {
        if (game.Module<UniversalTriggerModule>().GetRunningTriggers().FirstOrDefault() is { } trigger)
            return $"The queue of windows waits for {trigger.Dump()}.";
        if (game.Find("HomeLayer/ButtonShovel")?.GetComponent<Button>() is { Interactable: false })
            return "The shovel does not come back.";
        foreach (var view in game.ItemViews)
        {
            if (game.Item(view.EntityId) is not { } item || !item.Interactive())
                continue;
            if (!view.Object.GetComponent<PolygonCollider>()!.Enabled)
                return $"{item.GoodsId} on {item.Location} takes no touches.";
            if (view.Movable != item.Movable())
                return $"The view of {item.GoodsId} on {item.Location} has Movable = {view.Movable}, unlike its item.";
        }
        return null;
    }

    private string? FindWrongCounter()
    {
        foreach (var (path, value) in Counters)
        {
            if (game.Find("HomeLayer/" + path) is not { } counter || counter.GetComponent<Text>()!.Value is not { Length: > 0 } text)
                continue; // not unlocked yet, or endless tea
            if (Markup().Replace(text, "").Split('/')[0] != value.ToString())
                return $"{path} shows {text}, but the player has {value}.";
        }
        return null;
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex Markup();

    [GeneratedRegex(@"\.pos|timeGifts")]
    private static partial Regex MayBeNegative();

    /// <summary>What a start may renew or advance, such as daily things and ripe crops, and a flag that only the server sets.</summary>
    [GeneratedRegex(
        @"^\.(messageID|adData|adWatchTimes|actDataList|actIdList|timeGifts|praise|scene\.(unlockSprite|action|lastRecoverTime|dayTask|gameTaskData|shopData|sprite|orders|workerList|itemList.*\.ids))"
    )]
    private static partial Regex ChangesWithTime();
}
