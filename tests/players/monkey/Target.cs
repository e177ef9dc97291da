using System.Numerics;
using GameEngine;
using Hotfix.Game.Entities;

namespace Tests.Players.Monkey;

/// <summary>Something on the screen that takes the pointer, and a point at which it is hit.</summary>
/// <param name="Item">Null for a control.</param>
internal sealed record Target(string Name, Vector2 Point, SceneObject? Object = null, GoodsEntity? Item = null)
{
    public override string ToString() => $"{Name}{Item?.Location} at {Point:0}";
}
