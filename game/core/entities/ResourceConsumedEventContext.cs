namespace Hotfix.Game.Common.EventContexts;

/// <summary>The player has less of something now.</summary>
public sealed record ResourceConsumedEventContext(ResourceType ResourceType, int NewValue, int DeltaValue);
