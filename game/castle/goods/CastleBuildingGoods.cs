namespace Hotfix.Game.Objects.Goods;

/// <summary>The building site of a castle, which takes the place of its full foundation.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleBuildingGoods() : BuildableGoods(isLarge: true)
{
    /// <summary>A castle's site shows its mark even under fog.</summary>
    protected override bool ShowsState => true;

    /// <summary>It keeps its mark; the build popup still offers a craftsman.</summary>
    protected override bool IsShowCraftsmenMark() => false;
}
