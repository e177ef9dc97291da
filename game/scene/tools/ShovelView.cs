using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The shovel, which removes an item.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/EffShovel.prefab")]
public sealed class ShovelView : ToolView
{
    [Component("Shovel")]
    public Animation Animation = null!;

    protected override Animation Swing => Animation;
}
