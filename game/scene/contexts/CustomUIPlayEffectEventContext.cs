using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Resources that fly from one place in the world to another. The delay is in milliseconds.</summary>
public sealed record CustomUIPlayEffectEventContext(Vector3 StartPoint, Vector3 EndPoint, int Delay)
{
    public CustomUIPlayEffectEventContext(Transform start, Vector3 endPoint, int delay)
        : this(start.Position, endPoint, delay) { }

    public List<ResourcesContext> ResourcesContexts { get; } = [];
}
