using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>The time that is left, on a background that fits it.</summary>
public sealed class TimeCountdownItem : Countdown
{
    private const float MinuteWidth = 135,
        HourWidth = 176;

    [Component("ImageBG")]
    public RectTransform RectBg = null!;

    [Component("ImageBG/TextTime")]
    public UIText TextTime = null!;

    /// <summary>The background's width is set once, at the start, so that it does not jump during the countdown.</summary>
    public void InitTimeCountdown(long endTime, Action? finish)
    {
        RefreshUI(endTime - ServerClock.Now >= Hour);
        Count(endTime, finish);
    }

    /// <summary>Shows a fixed time without counting down.</summary>
    public void InitTime(long countdownTime, bool isRefreshUI)
    {
        if (isRefreshUI)
            RefreshUI(countdownTime >= Hour);
        ShowTime(countdownTime);
    }

    public void RefreshUI(bool isHour) => RectBg.SetWidth(isHour ? HourWidth : MinuteWidth);

    protected override void ShowTime(long seconds) => TextTime.Value = Format(seconds);
}
