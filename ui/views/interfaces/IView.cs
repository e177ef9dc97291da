/*
 * Declares how other code makes subviews of a view, finds transforms in it, and opens, refreshes,
 * closes and recycles it. A subview comes from a type alone, a path, a scene object or a
 * transform, with the type given either as a generic argument or at run time. The tasks that yield
 * a subview may yield null, so callers must test the result.
 */
using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>
/// What other code needs of a <see cref="View"/>. An interface reference never equals null by itself: test <see cref="GetViewState"/>
/// to learn whether the view was recycled.
/// </summary>
public interface IView
{
    ViewState GetViewState();
    Task<T?> CreateSubView<T>(Transform? parent, object? context = null)
        where T : View;
    Task<View?> CreateSubView(Type type, Transform? parent, object? context = null);
    /// <summary>
    /// loadSync stands before context, so a caller who leaves it out must pass context by name.
    /// </summary>
    Task<View?> CreateSubView(Type type, Transform? parent, string path, bool loadSync = false, object? context = null);
    Task<T?> CreateSubView<T>(Transform? parent, string path, bool loadSync = false, object? context = null)
        where T : View;
    Task<View?> CreateSubViewByGameObject(Type type, SceneObject target, object? context = null);
    Task<T?> CreateSubViewByGameObject<T>(SceneObject target, object? context = null)
        where T : View;
    /// <summary>
    /// The Activate methods take no context, unlike the Create methods.
    /// </summary>
    Task<View?> ActivateSubViewByGameObject(Type type, SceneObject target);
    Task<T?> ActivateSubViewByGameObject<T>(SceneObject target)
        where T : View;
    Task<View?> CreateSubViewByTransform(Type type, Transform target, object? context = null);
    Task<T?> CreateSubViewByTransform<T>(Transform target, object? context = null)
        where T : View;
    Task<View?> ActivateSubViewByTransform(Type type, Transform target);
    Task<T?> ActivateSubViewByTransform<T>(Transform target)
        where T : View;
    void RecycleSubView(IView view);
    Transform? TransformFind(string path, bool absolute = false);
    Task<bool> Open(object? context = null);
    bool Close();
    Task<bool> Refresh(object? context = null);
    void Recycle();
    Task WaitForRecycle(CancellationToken token);
}
