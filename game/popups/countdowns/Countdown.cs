using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows the time until a moment of the server's clock, second by second.</summary>
public abstract class Countdown : UIItem
{
    protected const int Hour = 3600;

    private const float ReductionSeconds = 1.5f;

    private long _endTime;
    private Action? _finish;
    private Action<long>? _tick;
    private GameTimer? _timer;
    private Tween? _reduction;

    /// <summary>Formats as "08:24", or from an hour on as "01:08:24". The hours keep counting beyond a day.</summary>
    public static string Format(long seconds) =>
        seconds < Hour ? TimeFormatUtils.TimeStampFormat(Math.Max(0, seconds)) : TimeFormatUtils.TimeStampFormatCommon(seconds);

    /// <summary>The listener is called once a second with the seconds left.</summary>
    public void SetTickListener(Action<long>? tickAction) => _tick = tickAction;

    /// <summary>Stops the countdown and leaves its text as it is.</summary>
    public void CancelTimeCountdown()
    {
        _timer?.Cancel();
        _timer = null;
        _reduction?.Kill();
    }

    /// <summary>Animates the time running down by some seconds. It then stands still until the next countdown starts.</summary>
    public void PlayTimeReduce(long countdownTime, long reduceTime, Action<long>? stepped = null)
    {
        CancelTimeCountdown();
        _reduction = Tween
            .Value(
                countdownTime,
                Math.Max(0, countdownTime - reduceTime),
                ReductionSeconds,
                time =>
                {
                    ShowTime(time);
                    stepped?.Invoke(time);
                }
            )
            .OwnedBy(Object);
    }

    protected override bool OnClose()
    {
        CancelTimeCountdown();
        return base.OnClose();
    }

    /// <summary>
    /// Starts the countdown, replacing a running one. The first tick, or the finish callback if the time is up, runs inside this call.
    /// </summary>
    protected void Count(long endTime, Action? finish)
    {
        CancelTimeCountdown();
        (_endTime, _finish) = (endTime, finish);
        _timer = AttachTimer(1, UpdateTimer, isLooped: true);
        UpdateTimer();
    }

    protected abstract void ShowTime(long seconds);

    public void UpdateTimer()
    {
        long left = _endTime - ServerClock.Now;
        if (left < 1)
        {
            CancelTimeCountdown();
            _finish?.Invoke();
            return;
        }
        ShowTime(left);
        _tick?.Invoke(left);
    }
}
