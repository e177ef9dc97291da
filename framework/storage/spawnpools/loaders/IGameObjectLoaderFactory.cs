namespace Ostrel.Core.SpawnPools.Loaders;

public interface IGameObjectLoaderFactory
{
    /// <summary>Returns a loader whose <c>Create</c> has not been called.</summary>
    IGameObjectLoader CreateLoader();
}
