namespace Hotfix.Game.Modules;

/// <summary>A mistake in the program's own ids or tables of red dots.</summary>
public class BadgeException(string? message = null) : Exception(message);

public sealed class BadgeTreeNodeNotFoundException(string badgeId) : BadgeException(badgeId);

public sealed class BadgeIdInvalidException(string? badgeId) : BadgeException($"Invalid badge Id: {badgeId ?? "null"}");
