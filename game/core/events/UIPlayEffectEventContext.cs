using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>Resources that fly from a place in the world to their counters. The delay is in milliseconds.</summary>
public sealed record UIPlayEffectEventContext(Vector3 StartPoint, int Delay)
{
    public UIPlayEffectEventContext(Transform start, int delay)
        : this(start.Position, delay) { }

    public List<ResourcesContext> ResourcesContexts { get; } = [];
}
