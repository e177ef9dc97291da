using GameEngine;

namespace Hotfix.Game.UI.Common;

public partial class CoinCommon
{
    private GameTimer? _timer;

    /// <summary>The server time at which the countdown ends; 0 without a countdown.</summary>
    private long _countdownEnd;

    private void StartCountdown()
    {
        _timer?.Cancel();
        if (ResourceType == ResourceType.Worker)
            SceneModule.CheckExpireWorker(); // a hired worker may have expired while no counter was open
        _countdownEnd = FindCountdownEnd();
        ShowTime(_countdownEnd > ServerClock.Now);
        if (_countdownEnd > ServerClock.Now)
        {
            ShowRemainingTime();
            _timer = AttachTimer(1, UpdateTime, isLooped: true);
        }
    }

    private void UpdateTime()
    {
        bool isPower = ResourceType == ResourceType.Power;
        if (isPower)
            _countdownEnd = FindCountdownEnd();
        if (_countdownEnd > ServerClock.Now || isPower && _countdownEnd > 0) // an energy point may be credited slightly late
            ShowRemainingTime();
        else
            EndCountdown();
    }

    private void EndCountdown()
    {
        _timer?.Cancel();
        ShowTime(false);
        // New energy is announced by events, that of a level-up only when it is collected.
        if (ResourceType != ResourceType.Worker)
            return;
        SceneModule.CheckExpireWorker();
        Refresh();
    }

    private long FindCountdownEnd()
    {
        if (ResourceType == ResourceType.Worker)
            return SceneModule.CurrentScene is { } scene && scene.ContainsBuyWorker(out long leaves) ? leaves : 0;
        if (ResourceType != ResourceType.Power)
            return 0;
        if (SceneModule.UnlimitedPowerExpireTime > ServerClock.Now)
            return SceneModule.UnlimitedPowerExpireTime;
        return SceneModule.CurrentPower < SceneModule.GetCurrentPowerMax()
            ? SceneModule.LastPowerRecoverTime + SceneModule.GetCurrentPowerRecoverInterval()
            : 0;
    }

    private void ShowRemainingTime()
    {
        long rest = Math.Max(0, _countdownEnd - ServerClock.Now);
        TimeVal.Value =
            ResourceType == ResourceType.Worker ? TimeFormatUtils.TimeStampFormatNormal(rest) : TimeFormatUtils.TimeStampFormat(rest);
    }

    private void ShowTime(bool isShown)
    {
        CutTimeBg.Active = isShown;
        if (ResourceType != ResourceType.Worker)
            return;
        ProgressSelected.Active = isShown;
        ButtonTime.Selected = isShown;
        ShowWorkers();
    }
}
