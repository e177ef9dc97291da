using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Reactions to building sites, craftsmen's jobs and completed buildings.</summary>
public abstract partial class BoardScene
{
    /// <summary>Milliseconds that a craftsman's job is shown.</summary>
    private const int CraftsmanWorkTime = 1000;

    /// <summary>Milliseconds until the camera has come to rest at the site that is offered for a price.</summary>
    private const int PriceDelay = 1000;

    /// <summary>
    /// Hides the craftsman while the site's countdown runs down, then settles the job. Without views it is settled at once.
    /// </summary>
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

    /// <summary>
    /// When no worker is free, moves the camera to the site that will finish first and offers to finish it now. The player may press again
    /// for the worker, and "Show me" often has him do so near the middle of the screen, so the price must not come to lie there.
    /// </summary>
    [Event(EventIdDef.RefreshBuildingToPaymentStatus)]
    public async Task OnRefreshBuildingToPaymentStatus(IEvent e)
    {
        if (GoodsModule.GetGoods(_goodsModule.FilterBuildingTimeLeastEntity()) is not { } entity)
            return;
        MoveSceneToLookGoodsV2(entity);
        await Delay(PriceDelay);
        if (FindView(entity.EntityId) is BuildableGoods site)
            await site.RefreshPaymentStatus();
    }

    /// <summary>A building of the top level may be a palace piece, so its foundation is refreshed to show a place for it.</summary>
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

    /// <summary>Completes the sites and removes the ad items whose time ran out while the board was closed.</summary>
    private void BuildingGoodsChanged()
    {
        long now = ServerClock.Now;
        foreach (var entity in _goodsModule.FilterBuildingEntity())
            if (now >= entity.GetLongProperty(GoodsPropertyType.StartWorkerTime) + entity.GetIntProperty(GoodsPropertyType.WorkTime))
                (FindView(entity.EntityId) as ITimedGoods)?.CompletedImmediately();
    }
}
