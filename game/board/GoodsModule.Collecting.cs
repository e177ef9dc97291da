using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Collects items into a store or as resources. An item stays on the board when its store refuses it.</summary>
public sealed partial class GoodsModule
{
    public bool CollectMaterialGoods(GoodsEntity item)
    {
        if (IsGone(item) || !_materialModule.AddMaterial(item.GoodsId, 1))
            return false;
        GameEvents.Dispatch(EventIdDef.MaterialAddAnimation, item);
        GameEvents.Dispatch(EventIdDef.GoodsMaterialsCollected, item);
        RemoveSingleGoods(item, isDirect: false);
        return true;
    }

    public bool CollectExpBookGoods(GoodsEntity item)
    {
        if (IsGone(item))
            return false;
        _expBookModule.AddExpBook(item.GoodsId, 1);
        return FlyToStore(item);
    }

    public bool CollectMaintainGoods(GoodsEntity item) => !IsGone(item) && _maintainModule.AddMaintainItem(item) && FlyToStore(item);

    /// <summary>Collects coins, diamonds, energy or keys.</summary>
    public bool CollectionResourcesGoods(GoodsEntity item)
    {
        if (IsGone(item) || GoodsUtils.GetGoodsCollectionReward(item) is not { } rewards)
            return false;
        foreach (var reward in rewards)
            Purse.Add(reward.ResourceType, reward.ResourcesCount, CounterDelay);
        GameEvents.Dispatch(
            EventIdDef.ResourceAddEffect,
            new ResourceAddEventContext(0) { ResourceAddContexts = { new(item.EntityId, rewards) } }
        );
        GameEvents.Dispatch(EventIdDef.GoodsResourcesCollected, new GoodsResourcesCollectedEventContext(item.EntityId, rewards));
        RemoveSingleGoods(item, isDirect: false);
        return true;
    }

    /// <summary>Replaces an ad item with its next goods after the player has watched the video.</summary>
    public void FetchAdGoods(GoodsEntity item)
    {
        if (IsGone(item))
            return;
        _adGoodsModule.DecAdGoodsInfo(item);
        RemoveSingleGoods(item, isDirect: false);
        if (CreateGoodsEntity(item.GetIntProperty(GoodsPropertyType.NextId), item.Location) is not { } fetched)
            return;
        fetched.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        ShowGoods([fetched.EntityId], playAppearAnim: false);
    }

    /// <summary>Shows resources flying out of an item without granting them. The delay is in milliseconds.</summary>
    public static void PlayResourcesAddAnimation(
        ulong entityId,
        int exp = 0,
        int gold = 0,
        int power = 0,
        int diamond = 0,
        int key = 0,
        int delay = 0,
        int castleExp = 0,
        int maintainScore = 0
    )
    {
        var effect = new ResourceAddEventContext(delay);
        GoodsUtils.GetResourcesAddEffectContext(effect, entityId, exp, gold, power, diamond, key, castleExp, maintainScore);
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
    }

    private bool FlyToStore(GoodsEntity item)
    {
        GameEvents.Dispatch(EventIdDef.GoodsMaterialsCollected, item);
        GameEvents.Dispatch(EventIdDef.RawFlyItemToUI, item);
        RemoveSingleGoods(item, isDirect: false);
        return true;
    }
}
