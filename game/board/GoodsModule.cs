namespace Hotfix.Game.Modules;

/// <summary>Has no board yet.</summary>
public sealed class GoodsModule : ModuleBase
{
    /// <summary>The first items of an area, still locked. Gives their ids.</summary>
    public List<ulong> CreateGoodsByArea(Area area, bool createGoodsView) => [];
    public void ActivateGoodsByArea(Area area, bool sendRefreshEvent) { }
    public GoodsEntity? FilterGoodsEntityByGoodsType(GoodsTypeDef goodsType) => null;
    public void RemoveSceneGoods(int sceneId) { }
}
