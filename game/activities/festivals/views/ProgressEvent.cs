namespace Hotfix.Game.UI.Activities;

internal static class ProgressEvent
{
    /// <summary>Whether <see cref="EventIdDef.UpdateActivityProgress"/> concerns this festival. Without an id it concerns all.</summary>
    public static bool IsAbout(this IEvent e, int actId) => e.GetContext() == null || e.TryGetContext(out int named) && named == actId;
}
