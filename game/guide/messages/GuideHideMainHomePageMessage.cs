namespace Hotfix.Game.Common.EventContexts;

/// <summary>A lesson hides a part of the home page, or shows all of it again.</summary>
public readonly record struct GuideHideMainHomePageMessage(bool IsHide, HideUIPosition UIPosition);
