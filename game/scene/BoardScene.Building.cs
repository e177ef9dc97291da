using Hotfix.Game.Objects.Goods;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Building sites, the craftsmen who help there, and what a finished building is for.</summary>
public abstract partial class BoardScene
{
    /// <summary>Milliseconds that a craftsman is away.</summary>
    private const int CraftsmanWorkTime = 1000;

    /// <summary>He vanishes into the site, whose time runs down. What he has done counts even when there is nothing to see.</summary>
    [Event(EventIdDef.CraftsWorkingStart)]
    public async Task OnCraftsmenWorkingStart(IEvent e)
    {
        if (!e.TryGetContext<CraftsmenWorkingContext>(out var job))
            return;
        var craftsman = FindView(job.EntityId) as CraftsmenGoods;
        var site = FindView(job.TargetEntityId) as BuildableGoods;
        if (craftsman is null || site is null)
        {
            _goodsModule.CraftsmenWorkingComplete(job);
            return;
        }
        await site.CraftsmenWorkingStart(job.ReduceTimes);
        craftsman.CraftsmenWorkingStart();
        await Delay(CraftsmanWorkTime);
        bool isUsedUp = _goodsModule.CraftsmenWorkingComplete(job);
        site.CraftsmenWorkingComplete();
        if (!isUsedUp)
            await craftsman.CraftsmenWorkingComplete();
    }

    /// <summary>No worker is free: the player sees the site that will be ready first, and what it costs to finish it now.</summary>
    [Event(EventIdDef.RefreshBuildingToPaymentStatus)]
    public async Task OnRefreshBuildingToPaymentStatus(IEvent e)
    {
        if (GetGoods(_goodsModule.FilterBuildingTimeLeastEntity()) is not { } entity)
            return;
        MoveSceneToLookGoods(entity);
        if (FindView(entity.EntityId) is BuildableGoods site)
            await site.RefreshPaymentStatus();
    }

    /// <summary>The last of its chain may belong to a castle, whose foundation then shows a place for it.</summary>
    [Event(EventIdDef.BuildingComplete)]
    public async Task OnBuildingComplete(IEvent e)
    {
        if (
            e.TryGetContext<GoodsEntity>(out var building)
            && GoodsUtils.GetGoodsConfig(building.GoodsId) is { Nextid: <= 0 }
            && FindView(_goodsModule.FindBuildingCastleFoundation(building)) is { } foundation
        )
            await foundation.Refresh();
    }

    /// <summary>What was finished while nobody looked.</summary>
    private void BuildingGoodsChanged()
    {
        long now = ServerClock.Now;
        foreach (var entity in _goodsModule.FilterBuildingEntity())
            if (now >= entity.GetLongProperty(GoodsPropertyType.StartWorkerTime) + entity.GetIntProperty(GoodsPropertyType.WorkTime))
                (FindView(entity.EntityId) as ITimedGoods)?.CompletedImmediately();
    }
}
