namespace Hotfix.Game.UI.Common.Badge;

/// <summary>Names a red dot. The id alone will do.</summary>
public readonly record struct BadgeViewContext(string BadgeId, object[]? Args = null)
{
    public static implicit operator BadgeViewContext(string badgeId) => new(badgeId);
}
