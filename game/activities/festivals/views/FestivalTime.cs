using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

internal static class FestivalTime
{
    /// <summary>Shows what is left until a time of the server's clock, such as "2 d 14 h". False when the time is up.</summary>
    public static bool ShowTimeUntil(this UIText text, long endTime)
    {
        long left = endTime - ServerClock.Now;
        text.Value = TimeFormatUtils.TimeStampFormatNormal(Math.Max(0, left));
        return left >= 1;
    }
}
