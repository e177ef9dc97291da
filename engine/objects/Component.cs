using System.Collections;

namespace GameEngine;

/// <summary>
/// A part of a scene object. Override the hooks that you need; a component that has work in every frame also implements
/// <see cref="IUpdated"/>, one that has work before its first frame <see cref="IStarted"/>. All others cost nothing while they stand still.
/// Order: awake, enabled, started, updated ..., disabled, destroyed.
/// </summary>
public abstract class Component : EngineObject
{
    [Field]
    private bool _enabled = true;
    private bool _isResting;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public string Name => Object.Name;

    /// <summary>Cancelled inside <c>Destroy</c>.</summary>
    public CancellationToken DestroyToken => Object.DestroyToken;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (IsDestroyed || _enabled == value)
                return;
            _enabled = value;
            RefreshLive();
        }
    }

    /// <summary>Enabled on an object that is active in the hierarchy: it runs, draws and can be hit.</summary>
    public bool IsLive { get; private set; }

    internal bool IsAwake { get; private set; }
    internal bool HasStarted { get; set; }

    /// <summary>Used by the stage to keep what it draws in order.</summary>
    internal int TreeIndex;

    /// <summary>The fields have their values from the template; nothing else of the copy has run yet.</summary>
    protected internal virtual void OnFieldsSet() { }

    protected virtual void OnAwake() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    /// <summary>All fields can still be read here.</summary>
    protected virtual void OnDestroyed() { }

    protected internal virtual void OnFocusChanged(bool focused) { }

    /// <summary>The program ends; all objects still exist.</summary>
    protected internal virtual void OnQuit() { }

    public void Destroy()
    {
        if (IsDestroyed || this is Transform)
            return;
        Object.Remove(this);
        End();
        IsDestroyed = true;
    }

    public T? GetComponent<T>()
        where T : class => Object.GetComponent<T>();

    /// <summary>Runs the first step inside this call. Disabling the component or deactivating its object stops it for good.</summary>
    public Routine StartRoutine(IEnumerator steps) => GameLoop.Current.Routines.Start(this, steps);

    public void StopAllRoutines() => GameLoop.Current.Routines.StopAll(this);

    /// <summary>For an <see cref="IUpdated"/> with nothing to do: no more updates until its object moves or <see cref="ResumeUpdates"/> is called.</summary>
    protected void RestUntilMoved()
    {
        _isResting = true;
        GameLoop.Current.Updates.Remove(this);
        Transform.ReportNextMove();
    }

    protected void ResumeUpdates()
    {
        if (_isResting && IsLive)
            GameLoop.Current.Updates.Add(this);
        _isResting = false;
    }

    /// <summary>See <see cref="Transform.ReportNextMove"/>.</summary>
    internal virtual void OnMoved() => ResumeUpdates();

    internal void Awake()
    {
        if (IsAwake || IsDestroyed)
            return;
        IsAwake = true;
        if (this is IRectResized)
            Object.Rect?.WatchSize();
        Guard.Run(this, static c => c.OnAwake());
    }

    internal void RefreshLive()
    {
        bool live = _enabled && IsAwake && !IsDestroyed && Object.ActiveInHierarchy;
        if (live == IsLive)
            return;
        SetLive(live);
        if (live)
        {
            GameLoop.Current.Updates.Add(this);
            Guard.Run(this, static c => c.OnEnabled());
        }
        else
            Sleep();
    }

    /// <summary>The last callbacks; the object marks itself destroyed afterwards.</summary>
    internal void End()
    {
        if (IsLive)
        {
            SetLive(false);
            Sleep();
        }
        if (IsAwake)
            Guard.Run(this, static c => c.OnDestroyed());
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    private void SetLive(bool live)
    {
        (IsLive, _isResting) = (live, false);
        if (this is Camera or Canvas)
            GameLoop.Current.Stage.Invalidate();
        else if (this is Renderer)
            GameLoop.Current.Stage.InvalidateBelow(Transform.Parent);
    }

    private void Sleep()
    {
        GameLoop.Current.Updates.Remove(this);
        GameLoop.Current.Routines.StopAll(this);
        Guard.Run(this, static c => c.OnDisabled());
    }

    public override string ToString() => $"{GetType().Name} of {Object?.Path}";
}
