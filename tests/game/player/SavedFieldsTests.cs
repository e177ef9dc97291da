/*
 * Checks that loading a save and uploading it again loses nothing. The first test compares which
 * fields are filled, the second compares single values, and the third plants ids that the game's
 * tables do not know. Fields are found through the protobuf descriptor and values through the
 * message's JSON form, so fields added to the messages are covered without a change here.
 */
using System.Text.Json.Nodes;
using Clientproto;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Game.Player;

public sealed class SavedFieldsTests
{
    /// <summary>What every start renews, and what only the server sets.</summary>
    private static readonly string[] _renewed = [".messageID", ".lastRecoverTime", ".cardList", ".unlockSpriteProduceMaintainMaterial"];

    /// <summary>An upload is built from nothing, so a field that is loaded but not written again would be lost ten seconds after the start.</summary>
    [Fact]
    public void An_upload_gives_back_every_field_that_the_server_sent()
    {
        // Gives these fields values other than their defaults, because FilledFields cannot tell a
        // default from a field that is missing.
        using var game = new WholeGame(
            new()
            {
                Level = 20,
                Festivals = true,
                Gifts = true,
                PressesPlay = false,
                Saved = state =>
                {
                    (state.Gold, state.Diamond, state.AccUseDiamond, state.NoAdsExpireTime) = (
                        5,
                        6,
                        7,
                        new GameOptions().Start.AddDays(1).ToUnixTimeSeconds()
                    );
                    (state.Scene.Exp, state.Scene.Stars, state.Scene.AccUseAction) = (1, 2, 3);
                    (state.Scene.TicketLow, state.Scene.TicketMiddle, state.Scene.TicketHigh) = (1, 2, 3);
                },
            }
        );
        // The first round loads the state prepared above, the second one loads what the game
        // itself has uploaded.
        for (int start = 0; start < 2; start++)
        {
            // Taken before Play, so it is the state that the server will send and not one that the
            // running game has written.
            var sent = game.Accepted;
            game.Play();
            game.UntilSaved();

            // Compares in one direction: a field that got lost fails the test, one that was filled
            // during play does not.
            Assert.Empty(FieldsOf(sent).Except(FieldsOf(game.Accepted)));
            game.Restart();
        }
    }

    /// <summary>
    /// A value that a module loads or saves wrongly differs in the first upload. Each stage was saved on this island, so that no time has
    /// passed there. Together they hold nearly all that can be saved.
    /// </summary>
    [Theory]
    [InlineData("lessons", SceneDef.MainSceneId)]
    [InlineData("evening", SceneDef.MainSceneId)]
    [InlineData("middle", SceneDef.MainSceneId)]
    [InlineData("isle", SceneDef.MysterySceneId)]
    [InlineData("end", SceneDef.MainSceneId)]
    public void The_first_upload_repeats_every_value_that_was_saved(string stage, int sceneId)
    {
        using var game = new WholeGame(
            GameOptions.Everything with
            {
                From = SavedGame.Stage(stage),
                Saved = state => (state.Scene.TicketLow, state.Scene.TicketMiddle, state.Scene.TicketHigh) = (1, 2, 3),
                PressesPlay = false,
            }
        );
        // Has to come before Play, as the upload further down replaces what is stored.
        var saved = Look();
        game.Play();
        if (sceneId != SceneDef.MainSceneId)
            game.Given.OnIsland(sceneId);
        Assert.True(game.Await(game.Module<PlayerSyncModule>().SyncImmediately()));
        var kept = Look();
        // Goes through the saved paths only. A value that vanished or fell to 0 is missing from
        // kept and is reported; one that newly appeared is not. The names in _renewed match
        // anywhere in a path, so they also cover everything below such a field.
        var changed = saved.Where(value => kept.GetValueOrDefault(value.Key) != value.Value && !Array.Exists(_renewed, value.Key.Contains));
        Assert.Equal([], changed.Select(value => $"{value.Key}: saved {value.Value}, kept {kept.GetValueOrDefault(value.Key)}"));

        // Puts the tested island in the place of the state's scene, so that the paths under
        // ".scene" mean the same island in both looks.
        Dictionary<string, string> Look()
        {
            var player = game.StoredPlayer;
            player.State.Scene = player.Islands[sceneId];
            return ValuesOf(player.State);
        }
    }

    /// <summary>Somebody who starts an older version of the game once, and then the newer one again, misses nothing.</summary>
    [Fact]
    public void What_only_a_newer_version_knows_stays_in_the_save()
    {
        // An id without a row in the tables, used for a function, an area, a handbook entry, a
        // material and a task alike.
        const int News = 987654;
        using var game = new WholeGame(
            new()
            {
                Level = 6,
                Saved = state =>
                {
                    Given.TasksDone(state);
                    state.UnlockFuncs[News] = true;
                    state.Scene.AreaList.Add(new Clientproto.Area { Id = News, State = 2 });
                    state.Scene.Handbook[News] = true;
                    state.Scene.Materials[News] = 3;
                    state.Scene.MainTask.Tasks[News] = new() { Status = true };
                },
            }
        );
        // The unknown id is looked up among the goods and not found, so an error that names this
        // table belongs to the test.
        game.ExpectError("GoodsConf_Goods_Record");
        game.Given.OnMurmurIsle();
        game.UntilSaved();
        // The visit to the isle made the game leave the home island, and the restart makes it load
        // that island again, so the ids have to survive both ways before they are checked.
        game.Restart();
        game.UntilSaved();
        var (saved, island) = (game.Accepted, game.Accepted.Scene);
        Assert.True(saved.UnlockFuncs[News] && island.Handbook[News] && island.MainTask.Tasks[News].Status);
        // Single also fails if the area was written twice.
        Assert.Equal((2, 3), (island.AreaList.Single(area => area.Id == News).State, island.Materials[News]));
    }

    /// <summary>
    /// Within the state the whole scene counts as one field, so the scene's own fields are listed
    /// as well; otherwise a loss inside it would go unseen.
    /// </summary>
    private static IEnumerable<string> FieldsOf(SetData state) => FilledFields(state).Concat(FilledFields(state.Scene));

    /// <summary>
    /// Compares each field with that of a message parsed from no bytes, which holds the defaults.
    /// Lists and maps are compared by content, so an empty one counts as not filled.
    /// </summary>
    private static IEnumerable<string> FilledFields(IMessage message)
    {
        var empty = message.Descriptor.Parser.ParseFrom([]);
        return message
            .Descriptor.Fields.InDeclarationOrder()
            .Where(field => !Equals(field.Accessor.GetValue(message), field.Accessor.GetValue(empty)))
            .Select(field => field.FullName);
    }

    /// <summary>By path, such as ".scene.itemList.4711.castle.exp". Zeros are left out.</summary>
    private static Dictionary<string, string> ValuesOf(IMessage message)
    {
        // ToString of a protobuf message gives its JSON form, which is then flattened into one
        // entry per single value.
        var values = new Dictionary<string, string>();
        Add("", JsonNode.Parse(message.ToString()!)!);
        return values;

        // List entries are named by their "index", else their "id", else their position, so a list
        // saved in another order does not count as changed. In itemList, an entry with index 4711
        // and a castle with exp 5 gives ".itemList.4711.castle.exp" with the text "5". If two
        // entries share a name, the later one wins.
        void Add(string path, JsonNode node)
        {
            if (node is JsonObject record)
                foreach (var (name, value) in record)
                    Add($"{path}.{name}", value!);
            else if (node is JsonArray list)
                foreach (var (i, entry) in list.Index())
                    Add($"{path}.{(entry as JsonObject)?["index"] ?? (entry as JsonObject)?["id"] ?? i}", entry!);
            else if (node.ToString() is not "0" and var text)
                values[path] = text;
        }
    }
}
