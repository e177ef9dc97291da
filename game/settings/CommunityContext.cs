namespace Hotfix.Game.Modules.Setting;

/// <summary>A link to a place where players meet. Without an address it is shown locked.</summary>
public sealed record CommunityContext(string IconPath, string CommentLocalizeId, string Link);
