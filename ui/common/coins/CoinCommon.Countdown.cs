using GameEngine;

namespace Hotfix.Game.UI.Common;

public partial class CoinCommon
{
    private GameTimer? _timer;

    /// <summary>In seconds of the server's clock; 0 when nothing is waited for.</summary>
    private long _countdownEnd;

    private static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    private void StartCountdown()
    {
        _timer?.Cancel();
        _countdownEnd = FindCountdownEnd();
        ShowTime(_countdownEnd > Now);
        if (_countdownEnd > Now)
        {
            ShowRest();
            _timer = AttachTimer(1, UpdateTime, isLooped: true);
        }
    }

    private void UpdateTime()
    {
        bool isPower = ResourceType == ResourceType.Power;
        if (isPower)
            _countdownEnd = FindCountdownEnd();
        if (_countdownEnd > Now || isPower && _countdownEnd > 0) // the next point may come a moment later than it should
            ShowRest();
        else
            EndCountdown();
    }

    private void EndCountdown()
    {
        _timer?.Cancel();
        ShowTime(false);
        if (ResourceType == ResourceType.Worker)
            SceneModule.CheckExpireWorker();
        Refresh();
    }

    private long FindCountdownEnd()
    {
        if (ResourceType == ResourceType.Worker)
            return SceneModule.CurrentScene is { } scene && scene.ContainsBuyWorker(out long leaves) ? leaves : 0;
        if (ResourceType != ResourceType.Power)
            return 0;
        if (SceneModule.UnlimitedPowerExpireTime > Now)
            return SceneModule.UnlimitedPowerExpireTime;
        return SceneModule.CurrentPower < SceneModule.GetCurrentPowerMax() ? SceneModule.LastPowerRecoverTime + SceneModule.GetCurrentPowerRecoverInterval() : 0;
    }

    private void ShowRest()
    {
        long rest = Math.Max(0, _countdownEnd - Now);
        TimeVal.Value = ResourceType == ResourceType.Worker ? TimeFormatUtils.TimeStampFormatNormal(rest) : TimeFormatUtils.TimeStampFormat(rest);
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
