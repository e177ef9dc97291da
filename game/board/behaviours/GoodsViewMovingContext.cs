using System.Numerics;

namespace Hotfix.Game.Behaviours;

/// <summary>The payload of the events of an item drag.</summary>
/// <param name="StartLocation">The cell that the item occupies.</param>
/// <param name="MovingLocation">The cell under the dragged item.</param>
public sealed record GoodsViewMovingContext(ulong EntityId, Vector2 ScreenPoint, Cell StartLocation, Cell MovingLocation);
