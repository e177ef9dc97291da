using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Tests.Game.Guide;

namespace Tests.Players.Journey;

/// <summary>Tells when the journey passes one of <see cref="SavedGame.Stages"/>.</summary>
internal sealed class Stages
{
    private readonly Dictionary<string, Func<bool>> _ahead;

    public Stages(Keeper keeper)
    {
        var game = keeper.Game;
        _ahead = new()
        {
            ["lessons"] = () => game.Knows(lesson: 2),
            ["evening"] = () => keeper.Sight.IsOnMainIsland && game.Island.CurrentLevel >= 8,
            ["middle"] = () => keeper.Sight.IsOnMainIsland && game.Island.CurrentLevel >= 14,
            ["isle"] = () =>
                game.Island is { CurrentSceneId: SceneDef.MysterySceneId, CurrentLevel: >= 5 }
                && game.Module<ActivityModule>().ActDic.Values.Any(festival => festival is { HasTrack: true, IsRunning: true }),
        };
        while (TakePassed() != null) { } // those that lie behind a saved game
    }

    /// <summary>The name of a stage that has been reached since the last call, or null.</summary>
    public string? TakePassed()
    {
        string? name = _ahead.FirstOrDefault(stage => stage.Value()).Key;
        if (name != null)
            _ahead.Remove(name);
        return name;
    }
}
