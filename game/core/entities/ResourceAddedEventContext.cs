namespace Hotfix.Game.Common.EventContexts;

/// <summary>Describes a gain of a resource.</summary>
public sealed record ResourceAddedEventContext(ResourceType ResourceType, int NewValue, int DeltaValue);
