using System.Numerics;
using GameEngine;

namespace Ostrel.Core.Behaviours.Culling;

/// <summary>
/// Tracks whether a circle around its object is in the camera's view. The object counts as invisible until the first check.
/// </summary>
public abstract class CullingBehaviour : Component, IStarted, IUpdated
{
    [Field("camera")]
    private Camera? _targetCamera;

    [Field("radius")]
    private float _cullingRadius = 1;

    [Field]
    private Vector3 _offset;
    private bool _isVisible;

    /// <summary>Raised with true when the object leaves the view and with false when it enters it.</summary>
    public event Action<bool>? onCullingStateChanged;

    /// <summary>Defaults to the board's camera.</summary>
    public Camera? TargetCamera
    {
        get => _targetCamera != null ? _targetCamera : GameLoop.Current.Stage.WorldCamera;
        set => _targetCamera = value;
    }

    /// <summary>When false, visibility is checked only by calling <see cref="UpdateCullingGroup"/>.</summary>
    public bool AutoUpdate { get; set; } = true;

    public bool IsVisible() => _isVisible;

    public void Start()
    {
        OnBecameInvisible();
        UpdateCullingGroup();
    }

    public void Update()
    {
        if (AutoUpdate)
            UpdateCullingGroup();
    }

    /// <summary>Checks the visibility now.</summary>
    public void UpdateCullingGroup()
    {
        if (CanBeSeen() == _isVisible)
            return;
        _isVisible = !_isVisible;
        UpdateCullingState();
        onCullingStateChanged?.Invoke(!_isVisible);
    }

    /// <summary>Calls the hook of the current visibility again.</summary>
    public void UpdateCullingState()
    {
        if (_isVisible)
            OnBecameVisible();
        else
            OnBecameInvisible();
    }

    /// <summary>Forgets the visibility, so that the next check reports a visible object again.</summary>
    public void Reset() => _isVisible = false;

    protected virtual void OnBecameVisible() { }

    protected virtual void OnBecameInvisible() { }

    protected override void OnDisabled() => Reset();

    private bool CanBeSeen()
    {
        if (TargetCamera is not { } camera)
            return false;
        var center = camera.WorldToScreen(Transform.ToWorld(_offset));
        var nearest = Vector2.Clamp(center, Vector2.Zero, new(ScreenSize.Width, ScreenSize.Height));
        float radius = _cullingRadius * ScreenSize.Height / 2 / camera.Size;
        return Vector2.DistanceSquared(center, nearest) <= radius * radius;
    }
}
