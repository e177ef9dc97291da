using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Spends light on the next area of the main island.</summary>
internal sealed class LiftFog(Keeper keeper) : Chore(keeper)
{
    public override IEnumerable<string> Goals =>
        from area in Game.Module<AreaModule>().TryGetSceneAreas(SceneDef.MainSceneId)!.GetAreas(AreaType.All)
        where area is { PayId: <= 0, State: not AreaState.Activated }
        select $"area {area.Id}";

    public override bool TryDo()
    {
        if (!Sight.IsOnMainIsland || Game.Island.CurrentKey < (Sight.NextArea?.Keys ?? int.MaxValue))
            return false;
        if (Game.Find("KeyPopup/ButtonSend") is not { } button)
            return false;
        // A bubble may cover the button. While this chore rests, another one empties the bubble.
        if (!Hand.TapOnBoard(button))
            RestFor(30);
        Game.Seconds(2);
        return true;
    }
}
