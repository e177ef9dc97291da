using GameEngine;
using Ostrel.Core.Base;

namespace Game.Hotfix;

/// <summary>A panel of the first scene, which does without the screens of the game. There is at most one of each kind.</summary>
public abstract class SinglePanel : BaseObject
{
    /// <summary>In the order of their creation.</summary>
    protected static readonly List<SinglePanel> ManagedPanels = [];

    private AssetHandle? _asset;

    /// <summary>What the last <c>Open</c> gave.</summary>
    public object? Context { get; protected set; }

    protected abstract string PrefabPath { get; }
    protected SceneObject Root { get; private set; } = null!;

    public static void DestroyAll()
    {
        foreach (var panel in ManagedPanels.ToArray())
            panel.Destroy();
    }

    public void Close()
    {
        OnClose();
        Root.Active = false;
    }

    /// <summary>False when there is no template; then there is no panel either.</summary>
    protected async Task<bool> Load()
    {
        _asset = await GameLoop.Current.Assets.LoadAsync<Prefab>(PrefabPath);
        if (_asset.Error.Length > 0)
            return false;
        Root = _asset.Get<Prefab>()!.Create(Hotfix.UiRoot);
        Create();
        ManagedPanels.Add(this);
        return true;
    }

    protected void Show(object? context)
    {
        Context = context;
        Root.Active = true;
        OnOpen();
    }

    protected virtual void OnOpen() { }

    protected virtual void OnClose() { }

    protected override void OnDestroy()
    {
        Close();
        Root.Destroy();
        _asset?.Release();
        ManagedPanels.Remove(this);
    }

    protected T Find<T>(string path)
        where T : Component =>
        Root.Find(path)?.GetComponent<T>() ?? throw new InvalidOperationException($"{PrefabPath} has no {typeof(T).Name} \"{path}\".");
}
