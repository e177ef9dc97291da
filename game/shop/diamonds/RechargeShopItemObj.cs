using GameEngine;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>One pack of the diamond shop.</summary>
public sealed class RechargeShopItemObj(PayConf_DiamondShop_Record row)
{
    private const string Pictures = "Assets/Bundles/UI/UIView/RechargeShop/Textures/";

    public int ShopId => row.GiftId;
    public int PayId => row.PayId;
    public string NameLocalizeId => row.Name;
    public string Path => Pictures + row.Icon;

    /// <summary>The price in cents, shown when the store has none.</summary>
    public int CostNum => row.Price;

    /// <summary>The text on its tag; empty for no tag.</summary>
    public string TextLocalizeId => row.Txt;
    public string LabelPath => Pictures + row.Label;

    public ILookup<RechargeAwardType, int> ShopDic { get; } =
        RewardUtils.TravelRewards(row.Reward).ToLookup(reward => (RechargeAwardType)reward.RewardType, reward => reward.Count);
    public int Diamonds => ShopDic[RechargeAwardType.Diamond].FirstOrDefault();
    public int Coins => ShopDic[RechargeAwardType.Coin].FirstOrDefault();

    /// <summary>The start of the fly effect; set by the pack's cell.</summary>
    public Transform? BtnTransform { get; set; }
}
