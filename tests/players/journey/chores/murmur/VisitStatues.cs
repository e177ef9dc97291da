using GameEngine;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Murmur;

/// <summary>Opens a statue's tasks when its badge has a red dot, and claims the complete tasks and the rewards that their points unlock.</summary>
internal sealed class VisitStatues(Keeper keeper) : MurmurChore(keeper)
{
    private ThemeTaskModule Themes => Game.Module<ThemeTaskModule>();

    protected override IEnumerable<string> Missing =>
        from theme in Themes.GetThemeTaskData().Keys
        where Themes.GetAwardList(theme).Exists(reward => reward.State != TaskState.Received)
        select $"the rewards of the statues' task group {theme}";

    protected override bool TryDoThere()
    {
        if (Game.Find("TaskPopup/RedPoint") is not { } dot)
            return false;
        if (!Hand.TapOnBoard(dot.Transform.Parent!.Object.Find("PanelBG")!) || !Game.Try(() => Game.IsShown("ThemeIslandItem_0"), 2))
            return true;
        while (FindClaimButton() is { } button && Hand.Tap(button))
            Game.Seconds(1, step: .5f);
        return true;
    }

    /// <summary>The button of the first task, since complete tasks are listed first, or else that of a reward that glows.</summary>
    private SceneObject? FindClaimButton() =>
        Game.Find("ThemeIslandItem_0/Button") is { } task && Game.TextsOf(task).Contains(LocalizationUtils.GetLocalizedText("ID_TILI_GET"))
            ? task
            : Game.Find("RewardScroll/Reward/Effect")?.Transform.Parent!.Object.Find("ButtonSelf");
}
