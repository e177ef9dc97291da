namespace Hotfix.Game.Modules.Setting;

/// <summary>A link to a player community. Without an address it is shown locked.</summary>
public sealed record CommunityContext(string IconPath, string CommentLocalizeId, string Link);
