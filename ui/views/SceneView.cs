/*
 * Loads a scene asynchronously, taking its path from the content or else from the attribute on the
 * class, and unloads it when the view ends. With no scene object to supply a destroy token, the
 * view keeps a cancellation source of its own, which Unload cancels.
 */
using GameEngine;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

/// <summary>A view of a whole scene.</summary>
[ViewLevel(ViewLevel.TopView)]
public abstract class SceneView : View, ISceneView
{
    private readonly CancellationTokenSource _destroyed = new();
    private Scene? _scene;

    /// <summary>
    /// The attribute is not inherited, so a subclass without its own needs a path in the content.
    /// </summary>
    public SceneAttribute? GetSceneAttribute() => GetType().GetCustomAttributeEx<SceneAttribute>(inherit: false);

    public override CancellationToken GetDestroyCancellationToken() => _destroyed.Token;

    protected override Transform? GetTopViewInitialParent() => null;

    /// <summary>A scene given by path is always loaded additively and made the active scene.</summary>
    protected override async Task<bool> Load(Transform? parent, CancellationToken token, ViewContent content)
    {
        var source = content.Path is { Length: > 0 } path ? new SceneAttribute(path) : GetSceneAttribute();
        if (source == null || source.GetPath().Length == 0)
        {
            Logger.Error(
                LogTagDef.View,
                source == null ? "View {0} find SceneAttribute failed" : "SceneAttribute prefab is empty",
                GetType()
            );
            return false;
        }
        _scene = await GameLoop.Current.Scenes.LoadAsync(source.GetPath(), source.GetAdditive());
        if (_scene == null)
        {
            Logger.Error(LogTagDef.View, "Scene {0} load error {1}", source.GetPath(), "the scene does not exist or is invalid");
            return false;
        }
        // The load itself does not take the token, so cancellation is noticed here. The scene is
        // already stored in _scene by then, which lets Unload release it.
        token.ThrowIfCancellationRequested();
        if (source.GetActive())
            GameLoop.Current.Scenes.SetActive(_scene);
        return true;
    }

    protected override void Unload()
    {
        // Cancelled first, so that work waiting on the token is told to stop before the scene
        // goes.
        _destroyed.Cancel();
        if (_scene != null)
            GameLoop.Current.Scenes.Unload(_scene);
        else
            Logger.Warning(LogTagDef.View, "SceneView unload empty scene");
        _scene = null;
    }
}
