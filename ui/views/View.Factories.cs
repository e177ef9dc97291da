/*
 * Runs the creation of a view as a chain: NewView makes the instance and hands it a pool,
 * LoadAndActivate loads and binds its content, and OpenView opens it. The short overloads pack a
 * path into a ViewContent, unwrap a Transform or cast the result. A top view gets a new AssetsPool
 * and the caller's token. A sub-view takes the pool and the destroy token of the view it is
 * created from, which must therefore still be alive. Each stage starts the clean-up itself when it
 * fails, and exceptions are rethrown to the caller afterwards.
 */
using GameEngine;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

// The view factories. They load, bind and open a view and show the waiting panel meanwhile; on failure they log why and return null. A
// string context must be passed by name (context: text), or it is taken for the path.
public abstract partial class View
{
    /// <summary>The names under which the two kinds of factories write to the log.</summary>
    private const string ByTemplate = "CreateView",
        ByGameObject = "CreateViewByGameObject";

    /// <summary>Creates an independent view with its own asset pool, such as a panel.</summary>
    public static Task<View?> CreateTopView(Type type, CancellationToken token, object? context = null) =>
        CreateTopView(type, token, new ViewContent(), context);

    /// <summary>Creates a top view from the given template or scene instead of the one its class names.</summary>
    public static Task<View?> CreateTopView(
        Type type,
        CancellationToken token,
        string path,
        bool loadSync = false,
        object? context = null
    ) => CreateTopView(type, token, new ViewContent(Path: path, LoadSync: loadSync), context);

    /// <summary>
    /// The cast only changes the static type: a created instance is of type T itself, and a failed
    /// creation stays null.
    /// </summary>
    public static async Task<T?> CreateTopView<T>(CancellationToken token, object? context = null)
        where T : View => await CreateTopView(typeof(T), token, context) as T;

    public static async Task<T?> CreateTopView<T>(CancellationToken token, string path, bool loadSync = false, object? context = null)
        where T : View => await CreateTopView(typeof(T), token, path, loadSync, context) as T;

    /// <summary>Creates a view that shares this view's asset pool. The caller must recycle it.</summary>
    public Task<View?> CreateSubView(Type type, Transform? parent, object? context = null) =>
        CreateSubView(type, parent, new ViewContent(), context);

    public Task<View?> CreateSubView(Type type, Transform? parent, string path, bool loadSync = false, object? context = null) =>
        CreateSubView(type, parent, new ViewContent(Path: path, LoadSync: loadSync), context);

    public async Task<T?> CreateSubView<T>(Transform? parent, object? context = null)
        where T : View => await CreateSubView(typeof(T), parent, context) as T;

    public async Task<T?> CreateSubView<T>(Transform? parent, string path, bool loadSync = false, object? context = null)
        where T : View => await CreateSubView(typeof(T), parent, path, loadSync, context) as T;

    /// <summary>Creates a view on an existing object. Recycling the view does not destroy the object.</summary>
    public async Task<View?> CreateSubViewByGameObject(Type type, SceneObject target, object? context = null)
    {
        // A top view type ends here with null and only the debug line of IsTopView, so the warning
        // below is left for activations that failed.
        if (IsTopView(type))
            return null;
        // Binding and opening are awaited separately, so the waiting panel can appear once for
        // each. Unlike CreateView, this path does not call AfterCreated.
        if (await ActivateSubViewByGameObject(type, target) is { } view)
            return await ShowWaiting(view.OpenView(ByGameObject, context)) ? view : null;
        Logger.Warning(LogTagDef.View, "CreateViewByGameObject {0} ActivateViewByGameObject failed", type);
        return null;
    }

    public async Task<T?> CreateSubViewByGameObject<T>(SceneObject target, object? context = null)
        where T : View => await CreateSubViewByGameObject(typeof(T), target, context) as T;

    public Task<View?> CreateSubViewByTransform(Type type, Transform target, object? context = null) =>
        CreateSubViewByGameObject(type, target.Object, context);

    public Task<T?> CreateSubViewByTransform<T>(Transform target, object? context = null)
        where T : View => CreateSubViewByGameObject<T>(target.Object, context);

    /// <summary>Binds a view to an existing object without opening it.</summary>
    public async Task<View?> ActivateSubViewByGameObject(Type type, SceneObject target)
    {
        if (IsTopView(type) || NewView(ByGameObject, type, AssetsPool!) is not { } view)
            return null;
        // No parent is passed, only the target as the content to adopt. The returned view is in
        // the Activated state and receives no events until its Open succeeds.
        return await ShowWaiting(view.LoadAndActivate(ByGameObject, null, GetDestroyCancellationToken(), new(target))) ? view : null;
    }

    public async Task<T?> ActivateSubViewByGameObject<T>(SceneObject target)
        where T : View => await ActivateSubViewByGameObject(typeof(T), target) as T;

    public Task<View?> ActivateSubViewByTransform(Type type, Transform target) => ActivateSubViewByGameObject(type, target.Object);

    public Task<T?> ActivateSubViewByTransform<T>(Transform target)
        where T : View => ActivateSubViewByGameObject<T>(target.Object);

    /// <summary>
    /// A sub-view's assets lie in the shared pool, so they stay loaded after this call until the
    /// top view is destroyed.
    /// </summary>
    public void RecycleSubView(IView view) => view.Recycle();

    /// <summary>
    /// The check matters for the new pool: OnDestroy empties a pool only for a top view type, so
    /// another type would leave its assets loaded.
    /// </summary>
    private static Task<View?> CreateTopView(Type type, CancellationToken token, ViewContent content, object? context)
    {
        if (IsTopView(type))
            return CreateView(type, new AssetsPool(), null, token, content, context);
        Logger.Warning(LogTagDef.View, "CreateView Type {0} failed, is not top view", type);
        return Task.FromResult<View?>(null);
    }

    /// <summary>
    /// The new view is not entered in _subViews, the list that Close and Release walk, which is why
    /// its creator has to end it. A top view type gives null without a warning.
    /// </summary>
    private Task<View?> CreateSubView(Type type, Transform? parent, ViewContent content, object? context) =>
        IsTopView(type)
            ? Task.FromResult<View?>(null)
            : CreateView(type, AssetsPool!, parent, GetDestroyCancellationToken(), content, context);

    private static async Task<View?> CreateView(
        Type type,
        IAssetsPool pool,
        Transform? parent,
        CancellationToken token,
        ViewContent content,
        object? context
    )
    {
        if (NewView(ByTemplate, type, pool) is not { } view)
            return null;
        // The base GetTopViewInitialParent throws, so a class that is created without a parent
        // must override it. This holds for sub-views with a null parent too.
        if (parent == null)
            parent = view.GetTopViewInitialParent();
        if (!await ShowWaiting(view.LoadAndOpen(parent, token, content, context)))
            return null;
        // Reached only when loading, binding and opening have all succeeded, so an override can
        // rely on bound fields and the Opened state.
        view.AfterCreated();
        return view;
    }

    private static View? NewView(string factory, Type type, IAssetsPool pool)
    {
        Logger.Debug(LogTagDef.View, $"{factory} Instance {type}");
        // CreateInstance throws if the type is abstract or has no public parameterless
        // constructor. The warning is for a type that can be built but is not a View.
        if (Activator.CreateInstance(type) is not View view)
        {
            Logger.Warning(LogTagDef.View, "{0} Instance {1} failed", factory, type);
            return null;
        }
        // Must come before loading: OnCreate sets the event listener, and a view without one
        // counts as destroyed, so Recycle would return at once.
        view.Create(pool);
        return view;
    }

    /// <summary>
    /// Opening is skipped when LoadAndActivate returns false, because the view has then already
    /// been cleaned up.
    /// </summary>
    private async Task<bool> LoadAndOpen(Transform? parent, CancellationToken token, ViewContent content, object? context) =>
        await LoadAndActivate(ByTemplate, parent, token, content) && await OpenView(ByTemplate, context);

    /// <summary>Loads and binds the view. On failure everything loaded so far is released.</summary>
    private async Task<bool> LoadAndActivate(string factory, Transform? parent, CancellationToken token, ViewContent content)
    {
        try
        {
            if (await Load(parent, token, content))
                return await ActivateView(factory);
        }
        catch
        {
            // In the Loading state Abandon goes straight to Release. Only if an override of
            // Activate throws after the base has set Activated does it try Recycle first.
            Abandon();
            throw;
        }
        Logger.Warning(LogTagDef.View, "{0} Type {1} Load failed", factory, GetType());
        // Nothing is bound yet, so the view is released directly, without BeforeRecycle or
        // OnClose.
        Release();
        return false;
    }

    private async Task<bool> ActivateView(string factory)
    {
        if (await Activate())
            return true;
        Logger.Warning(LogTagDef.View, "Type {0} activate failed", GetType());
        Logger.Warning(LogTagDef.View, "{0} Type {1} Activate failed", factory, GetType());
        // Unlike a failed load, this goes through Recycle, so BeforeRecycle and OnClose run on a
        // view that was never open.
        Recycle();
        return false;
    }

    private async Task<bool> OpenView(string factory, object? context)
    {
        try
        {
            if (await Open(context))
                return true;
        }
        catch
        {
            // The state is still Activated here, so Abandon recycles the view first and then
            // releases it if it is still alive, for instance because OnClose refused.
            Abandon();
            throw;
        }
        Logger.Warning(LogTagDef.View, "Type {0} open failed", GetType());
        Logger.Warning(LogTagDef.View, "{0} Type {1} Open failed", factory, GetType());
        // Open also returns false when the view was recycled while it was opening. It then counts
        // as destroyed and this call does nothing.
        Recycle();
        return false;
    }

    /// <summary>Shows the waiting panel until the task ends, unless it has already completed.</summary>
    private static async Task<bool> ShowWaiting(Task<bool> creation)
    {
        // An async method runs until its first unfinished await before it hands back its task. A
        // view that needed no waiting thus arrives here completed, and the panel does not flash.
        // The await still passes on its result or exception.
        if (creation.IsCompleted || HotfixApp.Instance().GetUIManager() is not { } screen)
            return await creation;
        screen.ShowWaitingPanel();
        try
        {
            return await creation;
        }
        finally
        {
            // Runs after an exception or a cancellation too, so the panel cannot stay up over a
            // failed creation.
            screen.HideWaitingPanel();
        }
    }

    private static bool IsTopView(Type type)
    {
        // View itself carries Undefine and the lookup includes base classes, so a class without
        // its own mark takes the nearest inherited one. Both Undefine and SubView give false and
        // count as sub-views here.
        bool isTopView = type.GetCustomAttributeEx<ViewLevelAttribute>(inherit: true)?.GetViewLevel() == ViewLevel.TopView;
        Logger.Debug(LogTagDef.View, $"IsTopView type {type}, result {isTopView}");
        return isTopView;
    }
}
