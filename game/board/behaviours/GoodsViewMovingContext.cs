using System.Numerics;

namespace Hotfix.Game.Behaviours;

/// <summary>An item is being dragged.</summary>
/// <param name="StartLocation">Where it belongs.</param>
/// <param name="MovingLocation">Over which cell it hangs.</param>
public sealed record GoodsViewMovingContext(ulong EntityId, Vector2 ScreenPoint, Cell StartLocation, Cell MovingLocation);
