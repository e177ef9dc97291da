namespace Hotfix.Game.Objects.Goods;

/// <summary>Where an item's view is in its life. Only a normal one answers taps and tools.</summary>
public enum GoodsViewState
{
    Undefined = 0,
    Appear = 1,
    Noraml = 2,
    Disappear = 3,
}
