using GameEngine;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

// Views are made here and nowhere else: loaded, bound and opened, with the waiting panel over the screen until they are.
// Null means that it did not work out; the log says why. A context that is a text has to be named, "context: text": an unnamed one is a path.
public abstract partial class View
{
    /// <summary>A view that stands by itself and has assets of its own, such as a panel.</summary>
    public static Task<View?> CreateTopView(Type type, CancellationToken token, object? context = null) =>
        CreateTopView(type, token, new ViewContent(), context);

    /// <summary>The same from another template or scene than that of its class.</summary>
    public static Task<View?> CreateTopView(
        Type type,
        CancellationToken token,
        string path,
        bool loadSync = false,
        object? context = null
    ) => CreateTopView(type, token, new ViewContent(Path: path, LoadSync: loadSync), context);

    public static async Task<T?> CreateTopView<T>(CancellationToken token, object? context = null)
        where T : View => await CreateTopView(typeof(T), token, context) as T;

    public static async Task<T?> CreateTopView<T>(CancellationToken token, string path, bool loadSync = false, object? context = null)
        where T : View => await CreateTopView(typeof(T), token, path, loadSync, context) as T;

    /// <summary>A view below this one that shares its assets. Whoever asks for it recycles it.</summary>
    public Task<View?> CreateSubView(Type type, Transform? parent, object? context = null) =>
        CreateSubView(type, parent, new ViewContent(), context);

    public Task<View?> CreateSubView(Type type, Transform? parent, string path, bool loadSync = false, object? context = null) =>
        CreateSubView(type, parent, new ViewContent(Path: path, LoadSync: loadSync), context);

    public async Task<T?> CreateSubView<T>(Transform? parent, object? context = null)
        where T : View => await CreateSubView(typeof(T), parent, context) as T;

    public async Task<T?> CreateSubView<T>(Transform? parent, string path, bool loadSync = false, object? context = null)
        where T : View => await CreateSubView(typeof(T), parent, path, loadSync, context) as T;

    /// <summary>A view on an object that exists already, and that outlives it.</summary>
    public async Task<View?> CreateSubViewByGameObject(Type type, SceneObject target, object? context = null) =>
        await ActivateSubViewByGameObject(type, target) is { } view && await ShowWaiting(view.OpenNew(context)) ? view : null;

    public async Task<T?> CreateSubViewByGameObject<T>(SceneObject target, object? context = null)
        where T : View => await CreateSubViewByGameObject(typeof(T), target, context) as T;

    public Task<View?> CreateSubViewByTransform(Type type, Transform target, object? context = null) =>
        CreateSubViewByGameObject(type, target.Object, context);

    public Task<T?> CreateSubViewByTransform<T>(Transform target, object? context = null)
        where T : View => CreateSubViewByGameObject<T>(target.Object, context);

    /// <summary>The same, but it is left to the caller to open it.</summary>
    public async Task<View?> ActivateSubViewByGameObject(Type type, SceneObject target)
    {
        if (IsTopView(type) || NewView(type, AssetsPool!) is not { } view)
            return null;
        return await ShowWaiting(view.Prepare(null, GetDestroyCancellationToken(), new(target))) ? view : null;
    }

    public async Task<T?> ActivateSubViewByGameObject<T>(SceneObject target)
        where T : View => await ActivateSubViewByGameObject(typeof(T), target) as T;

    public Task<View?> ActivateSubViewByTransform(Type type, Transform target) => ActivateSubViewByGameObject(type, target.Object);

    public Task<T?> ActivateSubViewByTransform<T>(Transform target)
        where T : View => ActivateSubViewByGameObject<T>(target.Object);

    public void RecycleSubView(View view) => view.Recycle();

    private static Task<View?> CreateTopView(Type type, CancellationToken token, ViewContent content, object? context)
    {
        if (IsTopView(type))
            return CreateView(type, new AssetsPool(), null, token, content, context);
        Logger.Warning(LogTagDef.View, "CreateView Type {0} failed, is not top view", type);
        return Task.FromResult<View?>(null);
    }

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
        if (NewView(type, pool) is not { } view)
            return null;
        if (!await ShowWaiting(view.Make(parent == null ? view.GetTopViewInitialParent() : parent, token, content, context)))
            return null;
        view.AfterCreated();
        return view;
    }

    private static View? NewView(Type type, IAssetsPool pool)
    {
        Logger.Debug(LogTagDef.View, $"CreateView Instance {type}");
        if (Activator.CreateInstance(type) is not View view)
        {
            Logger.Warning(LogTagDef.View, "CreateView Instance {0} failed", type);
            return null;
        }
        view.Create(pool);
        return view;
    }

    private async Task<bool> Make(Transform? parent, CancellationToken token, ViewContent content, object? context) =>
        await Prepare(parent, token, content) && await OpenNew(context);

    /// <summary>Loads and binds. What fails on the way leaves nothing behind.</summary>
    private async Task<bool> Prepare(Transform? parent, CancellationToken token, ViewContent content)
    {
        try
        {
            if (await Load(parent, token, content))
            {
                await Activate();
                return true;
            }
        }
        catch
        {
            Abandon();
            throw;
        }
        Logger.Warning(LogTagDef.View, "CreateView Type {0} Load failed", GetType());
        Release();
        return false;
    }

    private async Task<bool> OpenNew(object? context)
    {
        try
        {
            if (await Open(context))
                return true;
        }
        catch
        {
            Abandon();
            throw;
        }
        Logger.Warning(LogTagDef.View, "CreateView Type {0} Open failed", GetType());
        Recycle();
        return false;
    }

    /// <summary>What is made at once needs no panel: nobody would see it.</summary>
    private static async Task<bool> ShowWaiting(Task<bool> making)
    {
        if (making.IsCompleted || HotfixApp.Instance().GetUIManager() is not { } screen)
            return await making;
        screen.ShowWaitingPanel();
        try
        {
            return await making;
        }
        finally
        {
            screen.HideWaitingPanel();
        }
    }

    private static bool IsTopView(Type type) =>
        type.GetCustomAttributeEx<ViewLevelAttribute>(inherit: true)?.GetViewLevel() == ViewLevel.TopView;
}
