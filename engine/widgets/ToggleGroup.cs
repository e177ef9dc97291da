namespace GameEngine;

/// <summary>A group of toggles of which at most one is on. A tap cannot turn that one off.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    public IEnumerable<Toggle> ActiveToggles() => _toggles.Where(toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        _toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOffOthers(toggle);
    }

    internal void Remove(Toggle toggle) => _toggles.Remove(toggle);

    internal void TurnOffOthers(Toggle on)
    {
        // The toggles' listeners may add and remove toggles during the loop.
        for (int i = _toggles.Count - 1; i >= 0; i--)
            if (i < _toggles.Count && !ReferenceEquals(_toggles[i], on))
                _toggles[i].IsOn = false;
    }
}
