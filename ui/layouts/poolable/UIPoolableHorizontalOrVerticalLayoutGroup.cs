using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>Items in one line.</summary>
public abstract class UIPoolableHorizontalOrVerticalLayoutGroup(int along) : UIPoolableLayoutGroup(along)
{
    [Field]
    private float _gap;

    public float Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }

    protected override Vector2 Cell => PrototypePrefab?.Rect?.Size ?? default;
    protected override Vector2 Space => new(_gap);
}

public class UIPoolableHorizontalLayoutGroup() : UIPoolableHorizontalOrVerticalLayoutGroup(along: 0);

public class UIPoolableVerticalLayoutGroup() : UIPoolableHorizontalOrVerticalLayoutGroup(along: 1);
