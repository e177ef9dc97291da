using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Claims daily tasks and goals when their buttons show a red dot.</summary>
internal sealed class ClaimRewards(Keeper keeper) : Chore(keeper)
{
    private const int SecondsBetweenLooks = 120;

    /// <summary>Main tasks pay by themselves; the other chores count towards them.</summary>
    public override IEnumerable<string> Goals =>
        from task in Game.Module<MainTaskModule>().GetCurTasks().Values
        where task is { State: not TaskState.Received, Info.Scene: SceneDef.MainSceneId }
        select $"task {task.Info.Id}";

    public override bool TryDo()
    {
        if (!Sight.IsOnMainIsland)
            return false;
        if (Game.Module<DailyTaskModule>().JudgeCurrentAvailable() && Claim("ButtonTask", "DailyTaskDialog/ButtonRecv"))
            return true;
        if (Game.Module<GameTaskModule>().CheckTaskCanRecv() && Claim("ButtonGameTask", "GameTaskDialog/TextRecv"))
            return true;
        RestFor(SecondsBetweenLooks);
        return Hand.IsInterrupted;
    }

    private bool Claim(string windowButton, string claimButton)
    {
        if (!Game.IsShown(windowButton) || !Hand.Tap(windowButton) || !Hand.Tap(claimButton))
            return false;
        while (Hand.Tap(claimButton, patience: .5)) { }
        return true;
    }
}
