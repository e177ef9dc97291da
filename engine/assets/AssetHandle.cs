namespace GameEngine;

/// <summary>A loaded asset in somebody's hands. Its memory is free again when every holder has released it.</summary>
public sealed class AssetHandle
{
    private readonly Action<AssetHandle> _release;
    private bool _released;

    internal AssetHandle(string path, object? content, string error, Action<AssetHandle> release) =>
        (Path, Content, Error, _release) = (path, content, error, release);

    public string Path { get; }

    /// <summary>For a missing template, picture or material a visible stand-in; for all other kinds null.</summary>
    public object? Content { get; }

    /// <summary>Empty when all went well.</summary>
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
