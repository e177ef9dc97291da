using System.Numerics;
using GameEngine;

namespace Ostrel.Core.Behaviours.Culling;

/// <summary>Tells whether a circle around its object can be seen. Until it was looked at for the first time it counts as not seen.</summary>
public abstract class CullingBehaviour : Component, IStarted, IUpdated
{
    [Field("camera")]
    private Camera? _targetCamera;

    [Field("radius")]
    private float _cullingRadius = 1;

    [Field]
    private Vector3 _offset;
    private bool _isVisible;

    /// <summary>True when the object has gone out of sight, false when it has come into it.</summary>
    public event Action<bool>? onCullingStateChanged;

    /// <summary>Without one of its own, the camera that looks at the board.</summary>
    public Camera? TargetCamera
    {
        get => _targetCamera != null ? _targetCamera : GameLoop.Current.Stage.WorldCamera;
        set => _targetCamera = value;
    }

    /// <summary>Off: only <see cref="UpdateCullingGroup"/> looks.</summary>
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

    /// <summary>Looks now.</summary>
    public void UpdateCullingGroup()
    {
        if (CanBeSeen() == _isVisible)
            return;
        _isVisible = !_isVisible;
        UpdateCullingState();
        onCullingStateChanged?.Invoke(!_isVisible);
    }

    /// <summary>Does again what belongs to the present state.</summary>
    public void UpdateCullingState()
    {
        if (_isVisible)
            OnBecameVisible();
        else
            OnBecameInvisible();
    }

    protected virtual void OnBecameVisible() { }

    protected virtual void OnBecameInvisible() { }

    protected override void OnDisabled() => _isVisible = false;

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
