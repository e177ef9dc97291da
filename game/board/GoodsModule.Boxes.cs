using XlsxConvert.Auto.OrderConf;

namespace Hotfix.Game.Modules;

/// <summary>Boxes, bags and dishes give what they hold, and their last piece takes their place. Boxes that open by themselves stay.</summary>
public sealed partial class GoodsModule
{
    /// <summary>False while something finds no room; the box holds it until the player taps again.</summary>
    public bool OpenRewardBoxOrBag(GoodsEntity box)
    {
        if (HasDrops(box))
            return ReceiveBoxOrBagReward(box);
        var items = DropUtils.GetDropRewardItems(GoodsUtils.GetRewardsBoxOrBagDropIds(box));
        box.SetGoodsDrop(items.Select(item => new GoodsDropItem(GetSuccessor(item.GoodsId))));
        _activityModule.CreateActivityElf(ActivityType.TreasureHunt, GoodsUtils.GetGoodsConfig(box.GoodsId)?.Activitybox ?? 0, box, 0);
        bool isEmpty = DropGoods(box.Location, box.DropItems, box);
        GameEvents.Dispatch(EventIdDef.GoodsBoxOpened, box);
        return RefreshUnless(isEmpty, box);
    }

    /// <summary>The rest of an opened box.</summary>
    public bool ReceiveBoxOrBagReward(GoodsEntity box) => !HasDrops(box) || RefreshUnless(DropGoods(box.Location, box.DropItems, box), box);

    /// <summary>A box that opens by itself does so once, when it appears; below the fog it never does.</summary>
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
        box.SetGoodsDrop(DropUtils.GetDropRewardItems(GoodsUtils.GetAutoTreasureBoxDropIds(box)));
        bool isEmpty = DropGoods(box.Location, box.DropItems, null);
        box.SetBooleanProperty(GoodsPropertyType.AutoDropped, true);
        GameEvents.Dispatch(EventIdDef.GoodsBoxOpened, box);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, box.EntityId);
        return isEmpty;
    }

    public bool ReceiveAutoReward(GoodsEntity box) => RefreshUnless(DropGoods(box.Location, box.DropItems, null), box);

    /// <summary>A dish gives all that the guest left or, without room for it, nothing yet.</summary>
    public bool OpenCookingFood(GoodsEntity dish)
    {
        if (!HasDrops(dish))
            dish.SetGoodsDrop(DropUtils.GetDropRewardItems(GetDropId(dish)));
        return HasDrops(dish)
            && FindNearBySpace(dish.Location, dish.DropItems!.GetDropCount() - 1, out _)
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
