using GameEngine;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.SpawnPools;

/// <summary>Marks an object as one that a pool handed out.</summary>
public sealed class PoolObjectIdentity : Component
{
    public string AssetPath { get; set; } = "";

    /// <summary>The object lies idle in its pool.</summary>
    public bool IsPooling { get; set; }
    public int UniqueId { get; set; }

    /// <summary>The pool itself destroys the object.</summary>
    public bool Destroyed { get; set; }

    protected override void OnDestroyed()
    {
        if (IsPooling && !Destroyed)
            Logger.Warning("Pool object(id: {0}, path: {1}) get destroyed outside the pool!!!!", UniqueId, AssetPath);
    }
}
