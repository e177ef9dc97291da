using GameEngine;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>Makes the new objects of one pool.</summary>
public interface IGameObjectLoader
{
    SceneObject? Load();

    /// <summary>Returns a request that has not been started.</summary>
    LoadAsyncRequest LoadAsync();
}
