using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The price tag, which sells an item.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/EffSell.prefab")]
public sealed class SellView : ToolView
{
    [Component("Sell")]
    public Animation Animation = null!;

    protected override Animation Swing => Animation;
}
