using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>
/// The base of everything visible: islands, items, panels and their parts. Attributes name its template, the children that fill its fields
/// and the widget events that call its methods. While it is open, its methods with an <see cref="EventAttribute"/> receive events. Its
/// creator owns it and ends it with <see cref="Recycle"/>.
/// </summary>
[ViewLevel(ViewLevel.Undefine)]
public abstract partial class View : BaseObject<IAssetsPool>, IView
{
    private readonly List<SubViewInfo> _subViews = [];
    private readonly TaskCompletionSource _recycled = new();
    private EventListener<View>? _eventListener;
    private ViewState _viewState = ViewState.Loading;
    private bool _isOpening;

    /// <summary>The asset pool, shared by a top view and all views created below it.</summary>
    protected IAssetsPool? AssetsPool { get; private set; }

    private bool IsDestroyed => _eventListener == null;

    public ViewState GetViewState() => _viewState;

    /// <summary>Returns false when the view is already open or opening, or when <see cref="OnOpen"/> refuses.</summary>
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

    /// <summary>Returns false when the view is already closed or <see cref="OnClose"/> refuses.</summary>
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

    public Task<bool> Refresh(object? context = null) => OnRefresh(context);

    /// <summary>
    /// Closes the view and destroys its content; a top view also releases its assets. Nothing is released if <see cref="OnClose"/> refuses.
    /// </summary>
    public void Recycle()
    {
        if (IsDestroyed)
            return;
        BeforeRecycle();
        if (_viewState == ViewState.Closed || Close())
            Release();
    }

    /// <summary>Completes when the view is recycled.</summary>
    public Task WaitForRecycle(CancellationToken token) => _recycled.Task.WaitAsync(token);

    /// <summary>Binds the fields and handlers.</summary>
    protected virtual async Task<bool> Activate()
    {
        Logger.Debug(LogTagDef.View, $"View {GetType()} Activate");
        await BindCompoments();
        OnActivate();
        _viewState = ViewState.Activated;
        return true;
    }

    /// <summary>Completes the tasks of <see cref="WaitForRecycle"/>.</summary>
    protected virtual void WaitComplete() => _recycled.TrySetResult();

    /// <summary>Drops the view's references. Overrides must call the base.</summary>
    protected virtual void Clear() => _eventListener = null;

    protected virtual void OnActivate() { }

    protected virtual Task<bool> OnOpen(object? context) => Task.FromResult(true);

    protected virtual bool OnClose() => true;

    protected virtual Task<bool> OnRefresh(object? context = null) => Task.FromResult(true);

    protected virtual bool OnShow() => true;

    protected virtual bool OnHide() => true;

    /// <summary>Called by the factory after a successful open, before the view is returned.</summary>
    protected virtual void AfterCreated() { }

    protected virtual void BeforeRecycle() { }

    /// <summary>
    /// The number of classes, starting with the view's own, whose members are bound and whose event handlers are registered.
    /// </summary>
    protected virtual int GetBindingDepth() => AppDef.DefaultBindingDepth;

    /// <summary>The parent of a view that is created without one.</summary>
    protected virtual Transform? GetTopViewInitialParent() => throw new NotImplementedException($"{GetType()} needs a parent");

    /// <summary>A token that is cancelled when the view's content is destroyed.</summary>
    public abstract CancellationToken GetDestroyCancellationToken();

    /// <summary>Creates or adopts the view's content.</summary>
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
        WaitComplete();
    }

    /// <summary>Opens each sub-view with the context of its binding attribute, not with this view's context.</summary>
    private async Task OpenSubViews()
    {
        for (int i = 0; i < _subViews.Count; i++) // a recycle during the await empties the list
            await _subViews[i].SubView.Open(_subViews[i].Attribute.GetContext());
    }

    private void Release()
    {
        foreach (var sub in _subViews)
            sub.SubView.Unload();
        Unload();
        OnDestroy();
    }

    /// <summary>Cleans up after a failed creation. A view that failed while opening is closed first, to stop what it had started.</summary>
    private void Abandon()
    {
        if (_viewState == ViewState.Activated)
            Guard.Run(this, static view => view.Recycle());
        if (!IsDestroyed)
            Release();
    }
}
