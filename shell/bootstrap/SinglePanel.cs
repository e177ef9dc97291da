using GameEngine;
using Ostrel.Core.Base;

namespace Game.Hotfix;

/// <summary>A panel of the bootstrap scene, which runs before the game's view framework. Each class has at most one instance.</summary>
public abstract class SinglePanel : BaseObject
{
    /// <summary>The existing panels in order of creation.</summary>
    protected static readonly List<SinglePanel> ManagedPanels = [];

    private AssetHandle? _asset;

    /// <summary>The context passed to the last <c>Open</c>.</summary>
    public object? Context { get; protected set; }

    public Transform Transform => Root.Transform;

    /// <summary>The template from which the panel was created.</summary>
    public Prefab? Prefab => _asset?.Get<Prefab>();

    protected abstract string PrefabPath { get; }
    protected SceneObject Root { get; private set; } = null!;

    public static void DestroyAll()
    {
        foreach (var panel in ManagedPanels.ToArray())
            panel.Destroy();
    }

    public AssetHandle? GetAsset() => _asset;

    public void Show() => Root.Active = true;

    public void Hide() => Root.Active = false;

    public void Close()
    {
        OnClose();
        Hide();
    }

    /// <summary>Creates the panel from its template. Returns false when the template is missing.</summary>
    protected async Task<bool> Load()
    {
        _asset = await GameLoop.Current.Assets.LoadAsync<Prefab>(PrefabPath);
        if (_asset.Error.Length > 0)
            return false;
        Root = Prefab!.Create(Hotfix.UiRoot);
        Create();
        ManagedPanels.Add(this);
        return true;
    }

    protected void OpenWith(object? context)
    {
        Context = context;
        Show();
        OnOpen();
    }

    protected virtual void OnOpen() { }

    protected virtual void OnClose() { }

    protected override void OnDestroy()
    {
        Close();
        Root.Destroy();
        _asset?.Release();
        _asset = null;
        ManagedPanels.Remove(this);
    }

    protected T Find<T>(string path)
        where T : Component =>
        Root.Find(path)?.GetComponent<T>() ?? throw new InvalidOperationException($"{PrefabPath} has no {typeof(T).Name} \"{path}\".");
}
