using System.Collections;

namespace GameEngine;

/// <summary>
/// A part of a scene object. Override the hooks that you need; implement <see cref="IUpdated"/> for work in every frame and
/// <see cref="IStarted"/> for work before the first frame. Other components cost nothing per frame. The order of calls is: awake, enabled,
/// start, update, disabled, destroyed.
/// </summary>
public abstract class Component : EngineObject
{
    [Field]
    private bool _enabled = true;
    private bool _isResting;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public string Name => Object.Name;

    /// <summary>Cancelled when the object is destroyed.</summary>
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

    /// <summary>True while the component is enabled and its object is active in the hierarchy.</summary>
    public bool IsLive { get; private set; }

    internal bool IsAwake { get; private set; }
    internal bool HasStarted { get; set; }

    /// <summary>The position in the hierarchy, by which the stage sorts renderers.</summary>
    internal int TreeIndex;

    /// <summary>Called after the template's values have been assigned and before any component of the copy awakes.</summary>
    protected internal virtual void OnFieldsSet() { }

    protected virtual void OnAwake() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnDisabled() { }

    /// <summary>Called before the component counts as destroyed, so all its members still work.</summary>
    protected virtual void OnDestroyed() { }

    protected internal virtual void OnFocusChanged(bool focused) { }

    /// <summary>Called when the program ends, while all objects still exist.</summary>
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

    /// <summary>Starts a coroutine and runs its first step immediately. Disabling the component stops it permanently.</summary>
    public Routine StartRoutine(IEnumerator steps) => GameLoop.Current.Routines.Start(this, steps);

    public void StopAllRoutines() => GameLoop.Current.Routines.StopAll(this);

    /// <summary>
    /// Suspends the updates of an idle <see cref="IUpdated"/> until its object moves or <see cref="ResumeUpdates"/> is called.
    /// </summary>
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
            Disable();
    }

    /// <summary>Runs the disable and destroy callbacks. The caller marks the component as destroyed afterwards.</summary>
    internal void End()
    {
        if (IsLive)
        {
            SetLive(false);
            Disable();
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

    private void Disable()
    {
        GameLoop.Current.Updates.Remove(this);
        GameLoop.Current.Routines.StopAll(this);
        Guard.Run(this, static c => c.OnDisabled());
    }

    public override string ToString() => $"{GetType().Name} of {Object?.Path}";
}
