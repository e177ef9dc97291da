namespace Hotfix.Game.Modules;

/// <summary>An error in the program's own badge ids or tables.</summary>
public class BadgeException(string? message = null) : Exception(message);

public sealed class BadgeTreeNodeNotFoundException(string badgeId) : BadgeException(badgeId);

public sealed class BadgeIdInvalidException(string? badgeId) : BadgeException($"Invalid badge Id: {badgeId ?? "null"}");
