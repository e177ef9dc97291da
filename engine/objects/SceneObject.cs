namespace GameEngine;

/// <summary>A named node of a scene, with a transform, components and children.</summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> _components = new(3);
    private CancellationTokenSource? _destroyed;
    private string _name;
    private bool _active = true;
    private bool _ending;

    /// <summary>Creates an object under the parent or, without one, at the root of the active scene.</summary>
    public SceneObject(string name, Transform? parent = null, bool rect = false)
        : this(name, rect ? new RectTransform() : new Transform())
    {
        if (parent != null)
            Transform.SetParent(parent, keepWorld: false);
        else
            GameLoop.Current.Scenes.Active.Add(this);
        Transform.Awake();
        Transform.RefreshLive();
    }

    /// <summary>Creates an object outside any scene and without waking it, for copies and prototypes.</summary>
    internal SceneObject(string name, Transform transform)
    {
        _name = name;
        Transform = transform;
        transform.Object = this;
        _components.Add(transform);
    }

    public string Name
    {
        get => _name;
        set
        {
            if (!IsDestroyed)
                _name = value;
        }
    }
    public Transform Transform { get; }
    public RectTransform? Rect => Transform as RectTransform;
    public Scene? Scene { get; internal set; }
    public IReadOnlyList<Component> Components => _components;

    /// <summary>For per-frame loops. The span must not be held while components are added or removed.</summary>
    internal ReadOnlySpan<Component> ComponentSpan => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_components);

    public bool SurvivesSceneChanges { get; set; }

    /// <summary>Stored for its owner; the engine gives it no meaning.</summary>
    public int Layer { get; set; }

    /// <summary>Stored for its owner; the engine gives it no meaning.</summary>
    public string Tag { get; set; } = "";

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>The object's own flag. See <see cref="ActiveInHierarchy"/> for the effective state.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (IsDestroyed || _active == value)
                return;
            _active = value;
            RefreshActive();
            Transform.Parent?.ChildrenChanged();
        }
    }

    /// <summary>Sets the flag without callbacks, for copies that are not awake yet.</summary>
    internal void SetActiveFlag(bool active) => _active = active;

    /// <summary>Copies the object and its descendants in their current state; by default under the same parent.</summary>
    public SceneObject Copy(Transform? parent = null) => ObjectCopy.Make(this, parent ?? Transform.Parent);

    /// <summary>Cancelled inside <see cref="Destroy"/>, when the object already equals null.</summary>
    public CancellationToken DestroyToken => IsDestroyed ? new CancellationToken(true) : (_destroyed ??= new()).Token;

    /// <summary>The names from the root down to this object, joined with "/".</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Object.Path}/{_name}" : _name;

    /// <summary>
    /// Destroys this object and its descendants immediately: their callbacks run, then they equal null, then their tokens are cancelled.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed || _ending)
            return;
        EndTree();
        Transform.Detach();
        Scene?.Remove(this);
        MarkTree();
        CancelTree();
    }

    public void DestroyChildren()
    {
        for (int i = Transform.ChildCount - 1; i >= 0; i--)
            Transform.GetChild(i).Object.Destroy();
    }

    private void EndTree()
    {
        _ending = true;
        for (int i = 0; i < _components.Count; i++)
            _components[i].End();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.EndTree();
    }

    private void MarkTree()
    {
        IsDestroyed = true;
        ActiveInHierarchy = false;
        foreach (var component in _components)
            component.MarkDestroyed();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.MarkTree();
    }

    private void CancelTree()
    {
        if (_destroyed != null)
            Guard.Run(_destroyed, static source => source.Cancel());
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.CancelTree();
    }

    /// <summary>Updates the effective state, parents before children, after the flag, the parent or the scene has changed.</summary>
    internal void RefreshActive()
    {
        bool active = _active && (Transform.Parent is { } parent ? parent.Object.ActiveInHierarchy : Scene != null);
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        // Callbacks may add or remove components and children.
        for (int i = 0; i < _components.Count; i++)
            _components[i].RefreshLive();
        for (int i = 0; i < Transform.ChildCount && ActiveInHierarchy == active; i++)
            Transform.GetChild(i).Object.RefreshActive();
    }

    /// <summary>Wakes all components of a finished copy before any of them is enabled.</summary>
    internal void AwakeTree()
    {
        for (int i = 0; i < _components.Count; i++)
            _components[i].Awake();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.AwakeTree();
    }

    public override string ToString() => Path;
}
