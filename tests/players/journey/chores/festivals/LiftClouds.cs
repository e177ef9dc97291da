using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Festivals;

/// <summary>On Kite Cay, sends away the cloud that a new kite has reached.</summary>
internal sealed class LiftClouds(Keeper keeper) : Chore(keeper)
{
    public override int Island => SceneDef.ActivitySceneIdMin;

    /// <summary>The Wind Festival comes only once, so the journey fails if it ends before its last prize.</summary>
    public override IEnumerable<string> Goals =>
        Game.Module<ActivityModule>().ActDic.Values.Any(festival => festival is { IsFinished: true, ActType: ActivityType.ActivityIsland })
            ? []
            : ["the last free prize of the Wind Festival"];

    public override bool TryDo()
    {
        if (Game.Island.CurrentSceneId != Island || Sight.NextArea == null)
            return false;
        if (Game.Find("ActivityFogPopup/ButtonSend") is not { } button)
            return false;
        if (Hand.TapOnBoard(button))
            Game.Seconds(2);
        return true;
    }
}
