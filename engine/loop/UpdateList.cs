namespace GameEngine;

/// <summary>
/// The components that are updated every frame. One added during the update starts in the next frame; a removed one is skipped at once.
/// </summary>
public sealed class UpdateList
{
    private readonly List<Component?> _all = [];
    private bool _holes;

    internal void Add(Component component)
    {
        if (component is IUpdated || component is IStarted && !component.HasStarted)
            _all.Add(component);
    }

    internal void Remove(Component component)
    {
        if (component is not (IUpdated or IStarted))
            return;
        int index = _all.IndexOf(component);
        if (index < 0)
            return;
        _all[index] = null;
        _holes = true;
    }

    internal void Run()
    {
        int count = _all.Count;
        for (int i = 0; i < count; i++)
        {
            if (_all[i] is { HasStarted: false } fresh)
            {
                fresh.HasStarted = true;
                if (fresh is IStarted started)
                    Guard.Run(started, static c => c.Start());
                if (fresh is not IUpdated && _all[i] is not null)
                    Remove(fresh);
            }
            if (_all[i] is IUpdated updated)
                Guard.Run(updated, static c => c.Update());
        }
        if (_holes)
            _all.RemoveAll(static c => c is null);
        _holes = false;
    }
}
