using Ostrel.Core.Base;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>A loader that is created with its asset path. The registry uses no others.</summary>
public interface IGameObjectLoaderFromPath : IBaseObject<string>;
