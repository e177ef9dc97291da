namespace Hotfix.Game.Common.EventContexts;

/// <summary>The payload of lesson events that carry no data.</summary>
public sealed record GuideEventMessage;
