using XlsxConvert.Auto.OrderConf;

namespace Hotfix.Game.Modules;

/// <summary>Boxes, bags and dishes drop their contents and are replaced by the last drop. Automatic boxes stay on the board.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Rolls and drops the contents. Returns false when some find no room; they stay in the box until the next tap.</summary>
    public bool OpenRewardBoxOrBag(GoodsEntity box)
    {
        if (IsGone(box) || box.HasDrops())
            return ReceiveBoxOrBagReward(box);
        var items = DropUtils.GetDropRewardItems(GoodsUtils.GetRewardsBoxOrBagDropIds(box));
        ConvertGoodsDropItemsByCrop(items);
        box.SetGoodsDrop(items);
        _activityModule.CreateActivityElf(ActivityType.TreasureHunt, GoodsUtils.GetGoodsConfig(box.GoodsId)?.Activitybox ?? 0, box, 0);
        bool isEmpty = DropGoods(box.Location, box.DropItems, box);
        GameEvents.Dispatch(EventIdDef.GoodsBoxOpened, box);
        return RefreshUnless(isEmpty, box);
    }

    /// <summary>Drops what is still pending in an opened box.</summary>
    public bool ReceiveBoxOrBagReward(GoodsEntity box) =>
        !box.HasDrops() || RefreshUnless(DropGoods(box.Location, box.DropItems, box), box);

    /// <summary>Drops the contents of an automatic box, once. A box that appears under the fog never drops.</summary>
    public bool AutoReward(GoodsEntity box)
    {
        if (!box.Interactive())
        {
            box.SetBooleanProperty(GoodsPropertyType.AutoDropped, true);
            return true;
        }
        if (
            box.GetBooleanProperty(GoodsPropertyType.AutoDropped)
            || box.GoodsType == GoodsTypeDef.GoldCoin && !_adGoodsModule.CheckAdGoods(box)
        )
            return true;
        box.SetGoodsDrop(DropUtils.GetDropRewardItems(GoodsUtils.GetAutoTreasureBoxDropIds(box, _sceneModule.CurrentSceneId)));
        bool isEmpty = DropGoods(box.Location, box.DropItems, null);
        box.SetBooleanProperty(GoodsPropertyType.AutoDropped, true);
        GameEvents.Dispatch(EventIdDef.GoodsBoxOpened, box);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, box.EntityId);
        return isEmpty;
    }

    public bool ReceiveAutoReward(GoodsEntity box) => RefreshUnless(DropGoods(box.Location, box.DropItems, null), box);

    /// <summary>Drops a dish's whole reward. Returns false and drops nothing when there is no room for all of it.</summary>
    public bool OpenCookingFood(GoodsEntity dish)
    {
        if (!dish.HasDrops())
            dish.SetGoodsDrop(DropUtils.GetDropRewardItems(GetDropId(dish)));
        return dish.HasDrops()
            && SpacingIsEnough(dish.Location, dish.DropItems!.GetDropCount() - 1, out _)
            && DropGoods(dish.Location, dish.DropItems, dish);
    }

    public static int GetDropId(GoodsEntity dish) =>
        GameTables.Reader.TryGetRecord<OrderConf_Recipe_Record>("Id", dish.GoodsId, out var recipe) ? recipe.Drop : 0;

    private static bool RefreshUnless(bool isEmpty, GoodsEntity box)
    {
        if (!isEmpty)
            GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, box.EntityId);
        return isEmpty;
    }
}
