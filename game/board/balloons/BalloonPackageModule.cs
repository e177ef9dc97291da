namespace Hotfix.Game.Modules;

/// <summary>Offers of one more of what was just merged or built, at most one for each kind of goods. They are not saved.</summary>
public sealed class BalloonPackageModule : ModuleBase
{
    private readonly Dictionary<int, BalloonPackageMessage> _offers = [];

    public static TimePrice GetPrice(int goodsId) => TimePrice.OfDiamonds(GoodsUtils.GetGoodsConfig(goodsId)?.BuyQuantity ?? 0);

    public void AddPackageToScene(int goodsId, Cell location)
    {
        if (_offers.TryAdd(goodsId, new(goodsId, location)))
            GameEvents.Dispatch(EventIdDef.AddBalloonPackage, goodsId);
    }

    public void RemoveScenePackage(int goodsId)
    {
        _offers.Remove(goodsId);
        GameEvents.Dispatch(EventIdDef.RemoveBalloonPackage, goodsId);
    }

    public BalloonPackageMessage? GetBallPackage(int goodsId) => _offers.GetValueOrDefault(goodsId);

    public bool IsCheckBuy(int goodsId) => _offers.ContainsKey(goodsId);

    /// <summary>Takes the price and puts the goods on the cell or into a bubble. The offer stays open until the caller removes it.</summary>
    public bool BuyPackage(int goodsId, Cell location, bool isCreateBubble)
    {
        if (!IsCheckBuy(goodsId) || !GetPrice(goodsId).TryPay())
            return false;
        if (isCreateBubble || GetModule<GoodsModule>().AddSingleGoods(goodsId, location, isPlayAppearAnim: true) == 0)
            GetModule<BubbleModule>().CreateBubbleToScene([goodsId], UILevel.GetLocalPositionByScreenCenter(UILevel.Object));
        return true;
    }

    /// <summary>Balloons go with their island. An offer that stayed open would keep the same goods from ever being offered again.</summary>
    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e) => _offers.Clear();
}
