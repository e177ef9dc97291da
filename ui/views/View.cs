using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>
/// Anything of the game that is seen: an island, a thing on it, a panel, a part of a panel. Its class says by attributes what it is copied
/// from, which of its fields stand for which children, and which widgets call which of its methods. While it is open, its methods with an
/// <see cref="EventAttribute"/> hear events. It belongs to whoever made it, who ends it with <see cref="Recycle"/>.
/// </summary>
[ViewLevel(ViewLevel.Undefine)]
public abstract partial class View : BaseObject<IAssetsPool>
{
    private readonly List<SubViewInfo> _subViews = [];
    private readonly TaskCompletionSource _recycled = new();
    private EventListener<View>? _eventListener;
    private ViewState _viewState = ViewState.Loading;
    private bool _isOpening;

    /// <summary>Shared with all views that are made below the same top view.</summary>
    protected IAssetsPool? AssetsPool { get; private set; }

    /// <summary>From its end on nothing starts again.</summary>
    private bool IsDestroyed => _eventListener == null;

    public ViewState GetViewState() => _viewState;

    /// <summary>False when it is open already, or does not want to.</summary>
    public virtual async Task<bool> Open(object? context = null)
    {
        if (_viewState == ViewState.Opened || _isOpening)
            return false;
        Logger.Debug(LogTagDef.View, $"View {GetType()} Open");
        _isOpening = true;
        try
        {
            await OpenSubViews();
            if (!await OnOpen(context))
            {
                Logger.Info(LogTagDef.View, $"View {GetType()} OnOpen return false");
                return false;
            }
        }
        finally
        {
            _isOpening = false;
        }
        if (IsDestroyed)
            return false;
        _eventListener!.RegisterEvents(GetBindingDepth());
        _viewState = ViewState.Opened;
        return true;
    }

    /// <summary>False when it is closed already, or does not want to.</summary>
    public virtual bool Close()
    {
        if (_viewState == ViewState.Closed)
            return false;
        if (!OnClose())
        {
            Logger.Info(LogTagDef.View, $"View {GetType()} OnClose return false");
            return false;
        }
        foreach (var sub in _subViews)
            sub.SubView.Close();
        _eventListener?.UnregisterEvents();
        _viewState = ViewState.Closed;
        return true;
    }

    /// <summary>Shows what has changed.</summary>
    public Task<bool> Refresh(object? context = null) => OnRefresh(context);

    /// <summary>Closes the view and ends it, with its object and, for a top view, its assets. One that does not want to close stays.</summary>
    public void Recycle()
    {
        if (IsDestroyed)
            return;
        BeforeRecycle();
        if (_viewState == ViewState.Closed || Close())
            Release();
    }

    /// <summary>Ends with the view.</summary>
    public Task WaitForRecycle(CancellationToken token) => _recycled.Task.WaitAsync(token);

    /// <summary>Binds the fields and handlers.</summary>
    protected virtual async Task Activate()
    {
        Logger.Debug(LogTagDef.View, $"View {GetType()} Activate");
        await BindCompoments();
        OnActivate();
        _viewState = ViewState.Activated;
    }

    /// <summary>Drops what the view refers to. Overrides call this one.</summary>
    protected virtual void Clear() => _eventListener = null;

    protected virtual void OnActivate() { }

    protected virtual Task<bool> OnOpen(object? context) => Task.FromResult(true);

    protected virtual bool OnClose() => true;

    protected virtual Task<bool> OnRefresh(object? context = null) => Task.FromResult(true);

    protected virtual bool OnShow() => true;

    protected virtual bool OnHide() => true;

    /// <summary>It is open, and whoever asked for it gets it next.</summary>
    protected virtual void AfterCreated() { }

    protected virtual void BeforeRecycle() { }

    /// <summary>How many classes, from the own one upwards, have bound members and handlers of events.</summary>
    protected virtual int GetBindingDepth() => 1;

    /// <summary>Where a view belongs that is made without a parent.</summary>
    protected virtual Transform? GetTopViewInitialParent() => throw new NotImplementedException($"{GetType()} needs a parent");

    /// <summary>Cancelled when what the view shows is gone.</summary>
    public abstract CancellationToken GetDestroyCancellationToken();

    /// <summary>Makes what the view shows.</summary>
    protected abstract Task<bool> Load(Transform? parent, CancellationToken token, ViewContent content);
    protected abstract void Unload();

    protected override void OnCreate() => throw new NotImplementedException($"{GetType()} needs assets");

    protected override void OnCreate(IAssetsPool pool)
    {
        AssetsPool = pool;
        _eventListener = new(this);
    }

    protected override void OnDestroy()
    {
        if (IsTopView(GetType()))
            AssetsPool?.RemoveAllAssets();
        AssetsPool = null;
        foreach (var sub in _subViews)
            sub.SubView.OnDestroy();
        _subViews.Clear();
        Clear();
        _recycled.TrySetResult();
    }

    /// <summary>Each hears of the context that its field names, not of the one of this view.</summary>
    private async Task OpenSubViews()
    {
        for (int i = 0; i < _subViews.Count; i++) // the view may end meanwhile
            await _subViews[i].SubView.Open(_subViews[i].Attribute.GetContext());
    }

    private void Release()
    {
        foreach (var sub in _subViews)
            sub.SubView.Unload();
        Unload();
        OnDestroy();
    }

    /// <summary>For a view that could not be finished. If it was about to open, it may have begun what only its closing ends.</summary>
    private void Abandon()
    {
        if (_viewState == ViewState.Activated)
            Guard.Run(this, static view => view.Recycle());
        if (!IsDestroyed)
            Release();
    }
}
