/*
 * Runs one asynchronous load and hands over its object. OnProcess drives the derived class's
 * OnProcessLoad through LoadAndAnnounce and keeps an exception in Error instead of letting it
 * escape. GetGameObject then rethrows that error or returns the object. Creation and destruction
 * both reset the state through Clear, so callbacks and a ready object must be set after Create.
 */
using System.Collections;
using System.Runtime.ExceptionServices;
using GameEngine;
using Ostrel.Core.Asynchronous;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <inheritdoc cref="ILoaderAsyncRequest"/>
public abstract class LoadAsyncRequest : AsyncRequest, ILoaderAsyncRequest
{
    private bool _taken;

    public IReadOnlyList<Type>? AdditionalSnapshotTypes { get; set; }

    /// <summary>Called after a successful load.</summary>
    public Action<SceneObject, IReadOnlyList<Type>?>? OnLoadCallback { get; set; }

    /// <summary>Called when the object is taken for the first time.</summary>
    public Action<SceneObject>? OnGetGameObject { get; set; }
    public Exception? Error { get; private set; }

    /// <summary>Set by <see cref="OnProcessLoad"/>.</summary>
    protected SceneObject? Loaded { get; set; }

    public virtual SceneObject GetGameObject()
    {
        // Checked first, because destruction has already wiped Error and Loaded.
        ThrowIfDestroyed();
        if (!IsFinished)
            throw new SpawnObjectNotReadyException();
        // Rethrows with the stack trace of the failed load.
        if (Error != null)
            ExceptionDispatchInfo.Throw(Error);
        if (!_taken)
        {
            // Set before the callback, so that a callback which asks for the object again does not
            // run a second time.
            _taken = true;
            OnGetGameObject?.Invoke(Loaded!);
        }
        return Loaded!;
    }

    protected abstract IEnumerator OnProcessLoad();

    protected override void OnCreate() => Clear();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Clear();
    }

    /// <summary>
    /// Steps the load and its nested routines itself, because on an exception the engine would abort the request unfinished.
    /// </summary>
    protected override IEnumerator OnProcess()
    {
        // The top of the stack is the routine being stepped. LoadAndAnnounce first yields
        // OnProcessLoad, which is pushed; what that yields, such as null, goes on to the engine.
        // When it ends it is popped, and LoadAndAnnounce resumes with its check of Loaded. An
        // error stops the loop and leaves the remaining routines unfinished.
        var routines = new Stack<IEnumerator>([LoadAndAnnounce()]);
        while (Error == null && routines.TryPeek(out var routine))
        {
            if (!TryStep(routine))
                routines.Pop();
            else if (routine.Current is IEnumerator nested)
                routines.Push(nested);
            else
                yield return routine.Current;
        }
    }

    private IEnumerator LoadAndAnnounce()
    {
        yield return OnProcessLoad();
        // Thrown inside a stepped routine, so it too ends up in Error.
        if (Loaded == null)
            throw new SpawnObjectLoadException("Please ensure object loaded in load process.");
        OnLoadCallback?.Invoke(Loaded, AdditionalSnapshotTypes);
    }

    /// <summary>
    /// False means that the routine ended or threw; Error tells the two apart.
    /// </summary>
    private bool TryStep(IEnumerator routine)
    {
        try
        {
            return routine.MoveNext();
        }
        catch (Exception error)
        {
            Error = error;
            Logger.Error("[SpawnPools] {0}", error);
            return false;
        }
    }

    private void Clear()
    {
        Loaded = null;
        AdditionalSnapshotTypes = null;
        OnLoadCallback = null;
        OnGetGameObject = null;
        Error = null;
        _taken = false;
    }
}
