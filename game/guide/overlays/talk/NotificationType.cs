namespace Hotfix.Game.UI.Guide;

/// <summary>The kind of goods notification shown during a step: two icons for a merge, one for a box.</summary>
public enum NotificationType
{
    MergeTips = 1,
    Box = 2,
}
