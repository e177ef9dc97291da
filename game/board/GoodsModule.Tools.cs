namespace Hotfix.Game.Modules;

/// <summary>The shovel removes an item, the purse sells it.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Items that the board still shows being removed. They are no longer saved.</summary>
    private readonly List<ulong> _shovelledIds = [];

    /// <summary>The item on a cell, if the shovel may take it, or 0.</summary>
    public ulong RemoveCheck(Cell location) => GetGoodsOn(location) is { } entity && entity.Removable() ? entity.EntityId : 0;

    /// <summary>The item on a cell, if it can be sold, or 0.</summary>
    public ulong SellCheck(Cell location) => GetGoodsOn(location) is { } entity && entity.CanSell() ? entity.EntityId : 0;

    /// <summary>The item can no longer be used. The board removes it when it has shown how it goes.</summary>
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

    /// <summary>What the item is exchanged for comes out around it and takes its place. What finds no room waits in a bubble.</summary>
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

    /// <summary>The board leaves the screen: what it was still showing is settled without it.</summary>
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
