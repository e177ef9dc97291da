using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Murmur;

/// <summary>Taps the little lights, which open the centre areas. The outer areas and the finale come by merging.</summary>
internal sealed class SendLights(Keeper keeper) : MurmurChore(keeper)
{
    protected override IEnumerable<string> Missing =>
        Game.Module<AreaModule>()
            .GetAreas(AreaType.All)
            .Where(area => area is { PayId: <= 0, State: not AreaState.Activated })
            .Select(area => $"area {area.Id}")
            .Concat(Game.Module<SceneFinallyModule>().GetSceneFinally() ? [] : ["the Moon Garden"]);

    protected override bool TryDoThere()
    {
        if (Game.Module<KeyModule>().GetAllKeys().Count == 0 || Game.Find("KeyItem") is not { } light)
            return false;
        if (Hand.TapOnBoard(light))
            Game.Seconds(2);
        return true;
    }
}
