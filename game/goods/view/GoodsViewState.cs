namespace Hotfix.Game.Objects.Goods;

/// <summary>The life cycle of an item's view. It answers taps and tools only in the normal state.</summary>
public enum GoodsViewState
{
    Undefined = 0,
    Appear = 1,
    Noraml = 2,
    Disappear = 3,
}
