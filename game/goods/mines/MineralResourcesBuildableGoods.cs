namespace Hotfix.Game.Objects.Goods;

/// <summary>An exhausted mine. It is rebuilt like any building site and returns one stage higher.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class MineralResourcesBuildableGoods() : BuildableGoods(isLarge: true)
{
    protected override bool ShowsClick => !IsBuilding() && !Entity.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking);
}
