namespace Hotfix.Game.Common.EventContexts;

/// <summary>The payload of a lesson's event that has nothing to tell.</summary>
public sealed record GuideEventMessage;
