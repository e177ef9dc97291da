using System.Numerics;
using GameEngine;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

/// <summary>
/// A view that owns one scene object. Once the object is destroyed, the view equals null like the object does: compare with <c>==</c>, not
/// with <c>is null</c>.
/// </summary>
public abstract class ObjectView : View, IObjectView
{
    private bool _isExternal;

    /// <summary>The state set by <see cref="SetVisible"/>; <see cref="SetActive"/> does not change it.</summary>
    public bool Visible { get; protected set; } = true;
    public SceneObject Object { get; private set; } = null!;
    public Transform Transform { get; private set; } = null!;

    /// <summary>Two views are equal only if they are the same instance; a view without a live object equals null.</summary>
    public static bool CompareView(ObjectView? a, ObjectView? b) =>
        a is null || b is null ? (a ?? b) is not { } view || view.Object == null : ReferenceEquals(a, b);

    public static bool operator ==(ObjectView? a, ObjectView? b) => CompareView(a, b);

    public static bool operator !=(ObjectView? a, ObjectView? b) => !CompareView(a, b);

    public static implicit operator bool(ObjectView? view) => view != null;

    /// <summary>Compares references, so that collections keep working with destroyed views.</summary>
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public AssetAttribute? GetAssetAttribute() => GetType().GetCustomAttributeEx<AssetAttribute>(inherit: true);

    // The setters do nothing on a view without an object.
    public virtual void SetActive(bool active)
    {
        if (Object != null)
            Object.Active = active;
    }

    public virtual void SetScale(Vector3 scale)
    {
        if (Transform != null)
            Transform.LocalScale = scale;
    }

    public virtual void SetPosition(Vector3 position)
    {
        if (Transform != null)
            Transform.Position = position;
    }

    public virtual void SetLocalPosition(Vector3 position)
    {
        if (Transform != null)
            Transform.LocalPosition = position;
    }

    public virtual bool IsVisible() => Object != null && Visible;

    public virtual void SetVisible(bool visible)
    {
        if (visible)
            Show();
        else
            Hide();
    }

    /// <summary>Finds a descendant by its path; "/" is the view's own object.</summary>
    public override Transform? TransformFind(string path, bool absolute = false) =>
        absolute ? base.TransformFind(path, absolute)
        : Transform == null ? null
        : Object.Find(path)?.Transform;

    /// <summary>Cancelled when the object is destroyed.</summary>
    public override CancellationToken GetDestroyCancellationToken() => Object is null ? new(canceled: true) : Object.DestroyToken;

    /// <summary>Starts a timer that is cancelled with the object. Returns null when the object is already destroyed.</summary>
    public GameTimer? AttachTimer(
        float duration,
        Action? onComplete,
        Action<float>? onUpdate = null,
        bool isLooped = false,
        bool useRealTime = false
    ) => Object == null ? null : GameLoop.Current.Timers.Start(duration, onComplete, isLooped, onUpdate, useRealTime, Object);

    protected virtual bool Show()
    {
        if (Object == null)
            return false;
        if (OnShow())
            return DoShow();
        Logger.Debug(LogTagDef.UI, $"View {GetType()} OnShow return false");
        return false;
    }

    protected virtual bool Hide()
    {
        if (Object == null)
            return false;
        if (OnHide())
            return DoHide();
        Logger.Debug(LogTagDef.UI, $"View {GetType()} OnHide return false");
        return false;
    }

    protected virtual bool DoShow() => SwitchVisible(true);

    protected virtual bool DoHide() => SwitchVisible(false);

    protected override async Task<bool> Load(Transform? parent, CancellationToken token, ViewContent content)
    {
        if (content.Object is { } given)
        {
            SetObject(given, isExternal: true);
            GameLoop.Current.Input.Renew(given); // a list row may show another entry now
            return true;
        }
        if (content.Path is { Length: > 0 } path)
            return await Load(parent, token, path, content.LoadSync);
        var asset = GetAssetAttribute();
        if (asset != null && asset.GetPath().Length > 0)
            return await Load(parent, token, asset.GetPath(), asset.GetLoadSync());
        Logger.Error(LogTagDef.View, asset == null ? "View {0} find AssetAttribute failed" : "View {0} prefab path is empty", GetType());
        return false;
    }

    protected override void Unload()
    {
        if (Object != null && !_isExternal)
            Object.Destroy();
    }

    protected override void Clear()
    {
        (Object, Transform) = (null!, null!);
        base.Clear();
    }

    private async Task<bool> Load(Transform? parent, CancellationToken token, string path, bool loadSync)
    {
        var template = loadSync ? AssetsPool!.LoadAsset<Prefab>(path) : await AssetsPool!.LoadAssetAsync<Prefab>(path, token);
        if (template == null)
        {
            Logger.Error(LogTagDef.View, "Load prefab {0} failed", path);
            return false;
        }
        if (parent is { IsDestroyed: true }) // destroyed while the template was loading
            throw new OperationCanceledException();
        SetObject(template.Create(parent), isExternal: false);
        return true;
    }

    private void SetObject(SceneObject content, bool isExternal) =>
        (Object, Transform, _isExternal) = (content, content.Transform, isExternal);

    private bool SwitchVisible(bool visible)
    {
        if (Object == null)
            return false;
        if (Visible != visible)
            Object.Active = visible;
        Visible = visible;
        return true;
    }
}
