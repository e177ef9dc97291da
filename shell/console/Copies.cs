using GameEngine;

namespace Game.Development;

/// <summary>A pool of copies of an inactive template object, which are hidden and reused when a tab is rebuilt.</summary>
/// <param name="prepare">Runs once for each new copy.</param>
internal sealed class Copies(SceneObject template, Action<SceneObject>? prepare = null)
{
    private readonly List<SceneObject> _all = [];
    private int _shown;

    /// <summary>Shows one more copy as the last sibling.</summary>
    public SceneObject ShowNext()
    {
        if (_shown == _all.Count)
        {
            _all.Add(template.Copy(template.Transform.Parent));
            prepare?.Invoke(_all[^1]);
        }
        var copy = _all[_shown++];
        copy.Transform.SetAsLastSibling();
        copy.Active = true;
        return copy;
    }

    public void HideAll()
    {
        while (_shown > 0)
            _all[--_shown].Active = false;
    }
}
