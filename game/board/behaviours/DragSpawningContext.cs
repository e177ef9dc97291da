using System.Numerics;

namespace Hotfix.Game.Behaviours;

/// <summary>Where a tool is held over the board.</summary>
/// <param name="EndPoint">The tile origin of the cell, in the layer of goods.</param>
/// <param name="MovingLocation">The cell under the pointer.</param>
/// <param name="DragName">Which tool it is.</param>
public sealed record DragSpawningContext(Vector3 EndPoint, Cell MovingLocation, string DragName);
