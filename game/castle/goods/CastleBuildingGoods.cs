namespace Hotfix.Game.Objects.Goods;

/// <summary>The building site of a castle, which takes the place of its full foundation.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleBuildingGoods() : BuildableGoods(isLarge: true)
{
    /// <summary>A castle's site shows its mark even under fog.</summary>
    protected override bool ShowsState => true;

    protected override bool IsShowCraftsmenMark() => false;
}
