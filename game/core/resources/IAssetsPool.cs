namespace Hotfix.Engine.Base.Components;

public interface IAssetsPool
{
    /// <summary>At once. Null when there is no such asset of this kind.</summary>
    T? LoadAsset<T>(string path)
        where T : class;
    Task<T?> LoadAssetAsync<T>(string path, CancellationToken token)
        where T : class;
    void RemoveAllAssets();
}
