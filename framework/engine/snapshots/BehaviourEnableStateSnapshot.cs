/*
 * Copies the Enabled flag of each component on the object and below it into a dictionary keyed by
 * component, and Restore writes the flags back. Transforms and the snapshot components themselves
 * are left out.
 */
using GameEngine;
using Ostrel.Core.Utils;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Records which components of the object and its descendants are enabled.</summary>
public sealed class BehaviourEnableStateSnapshot : GameObjectSnapshot
{
    private readonly SerializableDictionary<Component, bool> _states = [];

    public override bool Take()
    {
        _states.Clear();
        var components = new List<Component>();
        Object.GetComponentsInChildren(components);
        foreach (var component in components)
            if (
                component
                is not (GameEngine.Transform or GameObjectSnapshot or GameObjectSnapshotBehaviour or GameObjectSnapshotRecursiveBehaviour)
            )
                _states.Add(component, component.Enabled);
        return _states.Count > 0;
    }

    public override bool Restore()
    {
        bool restored = false;
        foreach (var (component, enabled) in _states)
        {
            // Null entries are skipped and do not count, so the result is true only once a flag
            // has been written.
            if (component == null)
                continue;
            component.Enabled = enabled;
            restored = true;
        }
        return restored;
    }
}
