namespace Ostrel.Core.SpawnPools.Loaders;

public interface IGameObjectLoaderFactory
{
    /// <summary>A loader that is not created yet.</summary>
    IGameObjectLoader CreateLoader();
}
