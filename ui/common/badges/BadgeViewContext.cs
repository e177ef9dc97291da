namespace Hotfix.Game.UI.Common.Badge;

/// <summary>Identifies a badge. A badge id converts to it implicitly.</summary>
public readonly struct BadgeViewContext(string badgeId, object[]? args = null)
{
    public string GetBadgeId() => badgeId;

    public object[]? GetArgs() => args;

    public static implicit operator BadgeViewContext(string badgeId) => new(badgeId);
}
