/*
 * Keys the pack lists in RechargeShopModule.RechargeShopDic; each value needs an entry there.
 */
namespace Hotfix.Common.Constant;

public enum RechargeShopType
{
    Diamond = 1,
}
