namespace Hotfix.Game.Common.EventContexts;

/// <summary>The event payload for an item that was dropped on a castle or foundation that accepts it.</summary>
public sealed record DevouredMessage(ulong CastleEntityId, ulong DevouredEntityId);
