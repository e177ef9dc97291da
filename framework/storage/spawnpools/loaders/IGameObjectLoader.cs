using GameEngine;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>Makes the new objects of one pool.</summary>
public interface IGameObjectLoader
{
    SceneObject? Load();

    /// <summary>A request that is not started yet.</summary>
    LoadAsyncRequest LoadAsync();
}
