/*
 * Gives each caller a new DefaultGameObjectLoaderFromPath, still without its path.
 */
namespace Ostrel.Core.SpawnPools.Loaders;

public class DefaultGameObjectLoaderFromPathFactory : IGameObjectLoaderFactory
{
    public IGameObjectLoader CreateLoader() => new DefaultGameObjectLoaderFromPath();
}
