using System.Numerics;

namespace Hotfix.Game.UI.Castle;

/// <summary>
/// The context of a <see cref="PalaceMoveControl"/>: the item, its start in world space, and the castle or foundation it flies to.
/// </summary>
public sealed record MoveMessage(GoodsEntity GoodsEntity, Vector3 Pos, ulong TargetEntityId);
