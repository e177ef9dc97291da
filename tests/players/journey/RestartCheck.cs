using System.Text.Json.Nodes;
using Clientproto;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;

namespace Tests.Players.Journey;

/// <summary>Remembers the state of a game that is about to be closed, and fails unless the next start finds it, field by field.</summary>
internal sealed class RestartCheck(WholeGame game)
{
    private readonly SetData _left = game.State;

    public void StartAgain(TimeSpan away)
    {
        // The game always starts on the main island, so another one is compared with what the server has kept of it.
        if (_left.Scene.SceneId != SceneDef.MainSceneId)
        {
            var islands = game.StoredPlayer.Islands;
            _left.Scene.ActId = islands[_left.Scene.SceneId].ActId; // the server's own
            AllowForEnergy(_left.Scene, islands[_left.Scene.SceneId]);
            RequireSame(_left.Scene, islands[_left.Scene.SceneId]);
            _left.Scene = islands[SceneDef.MainSceneId];
        }
        var options = game.Options;
        game.Options = options with { PressesPlay = false };
        game.Restart(away);
        game.Options = options;
        game.Tap("PlayBtn");
        game.Until(() => game.Island.CurrentScene != null, 30, "the saved island");
        var found = game.State;
        game.UntilIsland();
        AllowForTime(found, away);
        EndedFestival.AllowForBubbles(_left, found);
        RequireSame(_left, found);
    }

    private void RequireSame(IMessage left, IMessage found)
    {
        if (Differences("", ToJson(left), ToJson(found)).ToList() is { Count: > 0 } differences)
            game.Fail($"The restart does not find what was left:\n{string.Join('\n', differences.Take(20))}");
    }

    /// <summary>Takes over into the state that was left what a start and the passing of time may change.</summary>
    private void AllowForTime(SetData found, TimeSpan away)
    {
        var (before, after) = (_left.Scene, found.Scene);
        _left.MessageID = found.MessageID;
        foreach (int lesson in _left.GuideIds.Keys)
            _left.CurGuideIds.Remove(lesson); // a finished lesson stays among the begun ones until its end is announced
        AllowForEnergy(before, after);
        foreach (var (bed, ripe) in before.ItemList.Zip(after.ItemList))
            if (GoodsUtils.GetGoodsType(bed.Id) == GoodsTypeDef.FruitTrees && bed.Ids.Count == 0)
                bed.Ids.AddRange(ripe.Ids);
        // The first scratch card is drawn anew at each start until it is scratched.
        if (away > TimeSpan.Zero || before.ActionShop.StatusTime == 0)
            before.ActionShop = after.ActionShop;
        if (after.DayTask.UpdateTime > before.DayTask.UpdateTime)
            before.DayTask = after.DayTask;
        if (after.GameTaskData.Day != before.GameTaskData.Day)
            before.GameTaskData = after.GameTaskData;
    }

    /// <summary>Energy recovers by the clock, which also runs while the game is closing.</summary>
    private static void AllowForEnergy(Scene before, Scene after)
    {
        before.Action = Math.Max(before.Action, after.Action);
        before.LastRecoverTime = after.LastRecoverTime;
    }

    private static JsonNode? ToJson(IMessage state) => JsonNode.Parse(JsonFormatter.Default.Format(state));

    private static IEnumerable<string> Differences(string path, JsonNode? left, JsonNode? found) =>
        (left, found) switch
        {
            (JsonObject a, JsonObject b) => a.Concat(b)
                .Select(field => field.Key)
                .Distinct()
                .SelectMany(key => Differences($"{path}/{key}", a[key], b[key])),
            (JsonArray a, JsonArray b) when a.Count == b.Count => a.SelectMany((node, i) => Differences($"{path}/{i}", node, b[i])),
            _ => JsonNode.DeepEquals(left, found) ? [] : [$"{path}: left {left?.ToJsonString()}, found {found?.ToJsonString()}"],
        };
}
