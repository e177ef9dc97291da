namespace Hotfix.Game.UI.Guide;

/// <summary>How many pictures the line over a lesson has: two for a merge, one for a box.</summary>
public enum NotificationType
{
    MergeTips = 1,
    Box = 2,
}
