using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// A new level of an island and its presents, which fly to their counters when the window closes. Open it with the trigger that has fired.
/// </summary>
public abstract class LevelUpWindow : UIPanel
{
    /// <summary>Milliseconds for which taps are ignored after opening.</summary>
    private const int MinShowTime = 2000;

    /// <summary>Seconds that the icons fly.</summary>
    protected const float FlyTime = .8f;

    private LevelUpRewards? _rewards;

    /// <summary>True while taps are ignored: just after opening, during a video and while closing.</summary>
    protected bool IsBusy { get; set; }

    protected UTRSceneLevelUp Levels { get; private set; } = new(0, 0);
    protected abstract int SceneId { get; }
    protected virtual int MostIcons => int.MaxValue;
    protected abstract UIText LevelText { get; }

    /// <summary>The place of each kind of present; its text is the child "TextNum".</summary>
    protected abstract (ResourceType Type, SceneObject Cell)[] Cells { get; }

    protected override Task<bool> OnOpen(object? context)
    {
        if (
            context is not IUniversalTrigger trigger
            || trigger.GetResult<UTRSceneLevelUp>() is not { } levels
            || levels.OldLevel >= levels.Level
        )
            return Task.FromResult(false);
        Levels = levels;
        LevelText.Value = levels.Level.ToString();
        _rewards = new(SceneId, levels.Level, levels.OldLevel);
        foreach (var (type, cell) in Cells)
        {
            int count = _rewards.GetCount(type);
            cell.Active = count > 0;
            cell.Find("TextNum")!.GetComponent<UIText>()!.Value = count.ToString();
        }
        DelayOpenCloseButton().Forget();
        return base.OnOpen(context);
    }

    /// <summary>Also updates the counters when the window closes before the icons arrive.</summary>
    protected override bool OnClose()
    {
        _rewards?.RefreshCounters();
        return base.OnClose();
    }

    protected async Task FlyPresents()
    {
        foreach (var (type, cell) in Cells)
            _rewards!.Fly(type, cell.Transform, MostIcons);
        await Wait.Seconds(FlyTime, GetDestroyCancellationToken());
        _rewards!.RefreshCounters();
    }

    /// <summary>A tap that was meant for the board must not close the window.</summary>
    private async Task DelayOpenCloseButton()
    {
        IsBusy = true;
        await Wait.Milliseconds(MinShowTime, GetDestroyCancellationToken());
        IsBusy = false;
    }
}
