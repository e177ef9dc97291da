namespace Hotfix.Game.Common.EventContexts;

/// <summary>Describes a payment with a resource.</summary>
public sealed record ResourceConsumedEventContext(ResourceType ResourceType, int NewValue, int DeltaValue);
