using System.Numerics;

namespace Hotfix.Game.UI.Castle;

/// <summary>An item flies from a point of the world to a castle or a foundation.</summary>
public sealed record MoveMessage(GoodsEntity GoodsEntity, Vector3 Pos, ulong TargetEntityId);
