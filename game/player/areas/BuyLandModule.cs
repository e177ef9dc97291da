using Clientproto;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Areas that are bought instead of opened by play.</summary>
public sealed class BuyLandModule : ModuleBase
{
    /// <summary>The lands by gift id.</summary>
    private readonly Dictionary<int, LandContext> _lands = [];

    protected override void OnActivate()
    {
        var reader = GameTables.Reader;
        _lands.Clear();
        reader.TraverseAllRecord<PayConf_Islands_Record>(offer =>
        {
            if (reader.TryGetRecord<FogConf_Fog_Record>("Area", offer.AreaId, out var area))
                _lands.Add(offer.GiftId, CreateLand(offer, area.Resource));
            else
                Logger.Error(LogTagDef.Config, "BuyLandModule cannot get FogConf by Area {0}", offer.AreaId);
        });
    }

    /// <summary>
    /// Loads which lands are bought. Money purchases are among the paid gifts; diamond purchases show only in the purchase counts.
    /// </summary>
    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (!e.TryGetContext<S2C_Login>(out var login))
            return;
        foreach (var land in _lands.Values)
            land.SetBuyState(false); // an earlier login of this run may have been another player's
        foreach (var gift in login.PayedGifts.Where(gift => gift.ShopType == (int)EmShopType.Island))
            GetLandByGiftId(gift.GiftId)?.SetBuyState(gift.Shipped);
        if (!login.Records.TryGetValue((int)EmShopType.Island, out var record))
            return;
        foreach (var (giftId, count) in record.Buys)
            if (count > 0)
                GetLandByGiftId(giftId)?.SetBuyState(true);
    }

    public LandContext? GetLandByGiftId(int giftId) => _lands.GetValueOrDefault(giftId);

    public List<LandContext> GetLandListBySceneId(int sceneId) => [.. _lands.Values.Where(land => land.SceneId == sceneId)];

    public bool IsBuy(int areaId) => _lands.Values.Any(land => land.AreaId == areaId && land.IsBuy());

    /// <summary>Returns false when there is no such offer.</summary>
    public bool ChangeLandStateByGiftId(int giftId, bool isBuy)
    {
        Logger.Info(LogTagDef.View, "ChangeLandStateByGiftId giftId:{0} is Buy:{1}", giftId, isBuy);
        if (GetLandByGiftId(giftId) is not { } land)
            return false;
        land.SetBuyState(isBuy);
        GetModule<PayRecordModule>().IncPurchasedCount((int)EmShopType.Island, giftId);
        if (isBuy)
            GameEvents.Dispatch(EventIdDef.BuyLand, land.AreaId);
        return true;
    }

    private static LandContext CreateLand(PayConf_Islands_Record offer, string prefabPath)
    {
        var land = new LandContext(
            offer.GiftId,
            offer.Name,
            offer.Icon,
            prefabPath,
            offer.SceneId,
            offer.AreaId,
            offer.PayId,
            offer.Price,
            offer.Diamond
        );
        land.SetRewards(offer.RewardIcon);
        return land;
    }
}
