using System.Numerics;

namespace GameEngine;

/// <summary>
/// The position, rotation and scale of an object relative to its parent. The world matrix is computed lazily. All descendants of a dirty
/// transform are dirty, so marking can stop at the first dirty one.
/// </summary>
public partial class Transform : Component
{
    private readonly List<Transform> _children = [];

    [Field]
    private Vector3 _localPosition;

    [Field]
    private Vector3 _localScale = Vector3.One;

    [Field]
    private float _localRotation;
    private Matrix3x2 _world = Matrix3x2.Identity;
    private float _worldZ;
    private bool _dirty = true;
    private bool _reportsMove;

    public Transform? Parent { get; private set; }
    public int ChildCount => _children.Count;

    /// <summary>
    /// A local radius that contains this board object and its descendants; 0 if unknown. While that area is off the screen, canvases skip
    /// the object, and its looping clips and particles are stepped less often.
    /// </summary>
    public float Reach { get; set; }

    /// <summary>The world rectangle given by the nearest <see cref="Reach"/> of this object or an ancestor.</summary>
    internal Rect ReachedArea =>
        Reach > 0 ? new Rect(-Reach, -Reach, 2 * Reach, 2 * Reach).Around(World) : Parent?.ReachedArea ?? Rect.Everywhere;

    public Transform GetChild(int index) => _children[index];

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value || IsDestroyed)
                return;
            _localPosition = value;
            MarkDirty();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value || IsDestroyed)
                return;
            _localScale = value;
            MarkDirty();
        }
    }

    /// <summary>Degrees about the viewing axis, counter-clockwise.</summary>
    public float LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value || IsDestroyed)
                return;
            _localRotation = value;
            MarkDirty();
        }
    }

    /// <summary>The matrix from local to world coordinates.</summary>
    public ref readonly Matrix3x2 World
    {
        get
        {
            Settle();
            return ref _world;
        }
    }

    public Vector3 Position
    {
        get
        {
            Settle();
            return new(_world.Translation, _worldZ);
        }
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Vector3 WorldScale => new(new Vector2(World.M11, World.M12).Length(), new Vector2(World.M21, World.M22).Length(), _localScale.Z);

    public float Rotation
    {
        get => float.RadiansToDegrees(MathF.Atan2(World.M12, World.M11));
        set => LocalRotation = Parent is { } parent ? value - parent.Rotation : value;
    }

    /// <summary>The z scale is ignored, so an object with a z scale of 0 works normally.</summary>
    public Vector3 ToWorld(Vector3 local)
    {
        Settle();
        return new(Vector2.Transform(new(local.X, local.Y), _world), _worldZ + local.Z);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Settle();
        if (!Matrix3x2.Invert(_world, out var inverse))
            return new(0, 0, world.Z - _worldZ); // a scale of 0 has no inverse
        return new(Vector2.Transform(new(world.X, world.Y), inverse), world.Z - _worldZ);
    }

    public SceneObject? Find(ReadOnlySpan<char> path) => IsDestroyed ? null : Object.Find(path);

    /// <summary>Makes the next change of the world position call <see cref="Component.OnMoved"/> on the object's components.</summary>
    internal void ReportNextMove()
    {
        Settle();
        _reportsMove = true;
    }

    /// <summary>Invalidates the world matrix of this transform and its descendants.</summary>
    protected internal void MarkDirty()
    {
        if (_dirty)
            return;
        _dirty = true;
        OnMarkedDirty();
        if (_reportsMove)
        {
            _reportsMove = false;
            foreach (var component in Object.ComponentSpan)
                component.OnMoved();
        }
        foreach (var child in _children)
            child.MarkDirty();
    }

    private protected virtual void OnMarkedDirty() { }

    /// <summary>The local position of the pivot. A rectangle computes it from its anchors.</summary>
    private protected virtual Vector3 PlaceBelowParent() => _localPosition;

    private protected void Settle()
    {
        if (!_dirty)
            return;
        Parent?.Settle();
        var place = PlaceBelowParent();
        var own = Matrix3x2.CreateScale(_localScale.X, _localScale.Y);
        if (_localRotation != 0)
            own *= Matrix3x2.CreateRotation(float.DegreesToRadians(_localRotation));
        own.Translation = new(place.X, place.Y);
        if (_pose is { } pose)
            own = pose.Matrix * own;
        _world = Parent is { } parent ? own * parent._world : own;
        _worldZ = place.Z + (Parent?._worldZ ?? 0);
        _dirty = false;
    }
}
