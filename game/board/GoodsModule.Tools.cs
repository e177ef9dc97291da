namespace Hotfix.Game.Modules;

/// <summary>The shovel, which removes an item, and the sell tool.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Items whose shovel animation may still be running. They are no longer saved.</summary>
    private readonly List<ulong> _shovelledIds = [];

    /// <summary>The entity id of the item on a cell if the shovel may remove it, else 0.</summary>
    public ulong RemoveCheck(Cell location) => GetGoodsOn(location) is { } entity && entity.Removable() ? entity.EntityId : 0;

    /// <summary>The entity id of the item on a cell if it can be sold, else 0.</summary>
    public ulong SellCheck(Cell location) => GetGoodsOn(location) is { } entity && entity.CanSell() ? entity.EntityId : 0;

    /// <summary>Makes the item unmovable and unmergeable. The board scene removes it after the shovel animation.</summary>
    public void ShovelRemoveGoods(ulong entityId)
    {
        if (GetGoods(entityId) is not { } entity)
        {
            Logger.Warning(LogTagDef.Game, "ShovelRemoveGoods invalid entityId:{0}", entityId);
            return;
        }
        entity.SetBooleanProperty(GoodsPropertyType.IsCompose, false);
        entity.SetBooleanProperty(GoodsPropertyType.CanMove, false);
        _shovelledIds.Add(entityId);
        GameEvents.Dispatch(EventIdDef.ShovelGoodsRemove, entityId);
    }

    /// <summary>Replaces the item with the goods that it is exchanged for. Those that find no room go into a bubble.</summary>
    public void SellGoods(ulong entityId)
    {
        if (GetGoods(entityId) is not { } entity)
        {
            Logger.Warning(LogTagDef.Game, "SellGoods invalid entityId:{0}", entityId);
            return;
        }
        if (entity.ExchangeResourceRewards.Length > 0)
            RewardUtils.AddRewardsV3(entity.ExchangeResourceRewards, entityId);
        entity.ExchangeResourceRewards = "";
        if (entity.ExchangeDropItems is { } drops && !drops.IsEmpty() && !DropGoods(entity.Location, drops, entity))
            _bubbleModule.CreateBubbleToScene(drops.GetGoodsDropIds(), UILevel.GetLocalPositionByScreenCenter(UILevel.Object));
        RemoveSingleGoods(entity, isDirect: true);
    }

    /// <summary>Settles the craftsman jobs and shovel removals whose animations are cut off when the board closes.</summary>
    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e)
    {
        foreach (var job in _craftsmenJobs.ToList())
            CraftsmenWorkingComplete(job);
        foreach (ulong entityId in _shovelledIds)
            if (GetGoods(entityId) is { } entity)
                RemoveSingleGoods(entity, isDirect: true);
        _shovelledIds.Clear();
    }
}
