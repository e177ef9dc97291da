namespace Hotfix.Game.Common.EventContexts;

/// <summary>The player has more of something now.</summary>
public sealed record ResourceAddedEventContext(ResourceType ResourceType, int NewValue, int DeltaValue);
