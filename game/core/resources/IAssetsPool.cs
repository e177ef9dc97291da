namespace Hotfix.Engine.Base.Components;

public interface IAssetsPool
{
    /// <summary>Loads synchronously. Returns null when there is no such asset of this type.</summary>
    T? LoadAsset<T>(string path)
        where T : class;
    Task<T?> LoadAssetAsync<T>(string path, CancellationToken token)
        where T : class;
    void RemoveAllAssets();
}
