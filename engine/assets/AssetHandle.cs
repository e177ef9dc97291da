namespace GameEngine;

/// <summary>A reference to a loaded asset. The asset is unloaded when all its handles are released.</summary>
public sealed class AssetHandle
{
    private readonly Action<AssetHandle> _release;
    private bool _released;

    internal AssetHandle(string path, object? content, string error, Action<AssetHandle> release) =>
        (Path, Content, Error, _release) = (path, content, error, release);

    public string Path { get; }

    /// <summary>For a missing template, sprite or material this is a placeholder; for other missing assets it is null.</summary>
    public object? Content { get; }

    /// <summary>Empty when the asset was loaded.</summary>
    public string Error { get; }

    /// <summary>The content, or null when it is of another kind.</summary>
    public T? Get<T>()
        where T : class => Content as T;

    public void Release()
    {
        if (_released)
            return;
        _released = true;
        _release(this);
    }
}
