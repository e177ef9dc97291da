namespace Hotfix.Game.Modules;

/// <summary>No goods for videos yet.</summary>
public sealed class AdGoodsModule : ModuleBase
{
    /// <summary>Whether an automatic box may give this item.</summary>
    public bool CheckAdGoods(GoodsEntity item) => false;

    public void CollectAdGoodsInfo(GoodsEntity item) { }

    public void DecAdGoodsInfo(GoodsEntity item) { }
}
