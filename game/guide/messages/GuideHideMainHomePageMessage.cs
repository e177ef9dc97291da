namespace Hotfix.Game.Common.EventContexts;

/// <summary>A lesson wants a part of the main island's page out of the way, or all of it back.</summary>
public readonly record struct GuideHideMainHomePageMessage(bool IsHide, HideUIPosition UIPosition);
