namespace Hotfix.Game.Common.EventContexts;

/// <summary>An item was dropped on a castle or a foundation that takes it in.</summary>
public sealed record DevouredMessage(ulong CastleEntityId, ulong DevouredEntityId);
