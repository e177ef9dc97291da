namespace Hotfix.Game.Objects.Goods;

/// <summary>A mine that rests. It is built like any site, and comes back one stage further.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class MineralResourcesBuildableGoods() : BuildableGoods(isLarge: true)
{
    protected override bool ShowsClick => !IsBuilding() && !Entity.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking);
}
