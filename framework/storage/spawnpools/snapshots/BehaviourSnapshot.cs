/*
 * Remembers the enabled flag of the target's components, with Transform left out, in a pooled
 * dictionary. Take fills it, Restore writes the flags back, and OnDestroy returns it to the pool.
 */
using GameEngine;
using Ostrel.Core.ObjectPools.Builtin;

namespace Ostrel.Core.SpawnPools.Snapshots;

/// <summary>Records which components are enabled. Components added later are not restored.</summary>
public class BehaviourSnapshot : Snapshot
{
    private Dictionary<Component, bool>? _states;

    public override void Take()
    {
        // A second Take reuses the dictionary and overwrites the flags it already holds.
        _states ??= DictionaryPool<Component, bool>.Shared.Get();
        foreach (var component in Target.Components)
            if (component is not Transform)
                _states[component] = component.Enabled;
    }

    public override void Restore()
    {
        if (_states == null)
            return;
        // A destroyed component ignores the write.
        foreach (var (component, enabled) in _states)
            component.Enabled = enabled;
    }

    protected override void OnDestroy()
    {
        if (_states != null)
            DictionaryPool<Component, bool>.Shared.Return(_states);
        // Once returned, the dictionary may be handed to another user, so the reference must go.
        _states = null;
        base.OnDestroy();
    }
}
