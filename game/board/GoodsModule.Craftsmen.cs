using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>
/// A craftsman dropped on a building site takes his stock of seconds off its work time. He is removed when the stock is used up.
/// </summary>
public sealed partial class GoodsModule
{
    /// <summary>Jobs that have started and wait for the end of their animation.</summary>
    private readonly List<CraftsmenWorkingContext> _craftsmenJobs = [];

    /// <summary>Whether a craftsman may work on the item: on any site that none is working on.</summary>
    public static bool TakesCraftsman(GoodsEntity site) =>
        site.State == GoodsState.Normal && GoodsEntityContext.IsBuilding(site.GoodsType) && !IsWorking(site);

    /// <summary>Whether the item is an idle craftsman and may work on what stands on the cell.</summary>
    public bool CraftsmenWorkingCheck(ulong craftsmanId, Cell target) =>
        GetGoods(craftsmanId) is { GoodsType: GoodsTypeDef.Craftsman } craftsman
        && !IsWorking(craftsman)
        && GetGoodsOn(target) is { } site
        && TakesCraftsman(site);

    /// <summary>Starts a craftsman's job. A site that has not been started starts now, without a worker.</summary>
    public bool CraftsmenWorking(ulong craftsmanId, Cell siteLocation)
    {
        if (GetGoods(craftsmanId) is not { } craftsman || GetGoodsOn(siteLocation) is not { } site)
            return false;
        if (site.GetLongProperty(GoodsPropertyType.StartWorkerTime) < 1)
        {
            site.SetIntProperty(GoodsPropertyType.WorkTime, GetBuildTime(site));
            site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
            site.SetBooleanProperty(GoodsPropertyType.WorkCompleted, false);
        }
        site.CorrectStart(GoodsPropertyType.StartWorkerTime);
        SetWorking(craftsman, true);
        SetWorking(site, true);
        long left = Math.Max(0, -GetRemainingTime(site));
        var job = new CraftsmenWorkingContext(
            craftsmanId,
            site.EntityId,
            (int)Math.Min(left, craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime)),
            site.Location
        );
        _craftsmenJobs.Add(job);
        GameEvents.Dispatch(EventIdDef.CraftsWorkingStart, job);
        return true;
    }

    /// <summary>Settles a job after its animation. Returns true when the craftsman is used up.</summary>
    public bool CraftsmenWorkingComplete(CraftsmenWorkingContext job)
    {
        if (!_craftsmenJobs.Remove(job))
            return false;
        if (GetGoods(job.TargetEntityId) is { } site)
        {
            site.SetIntProperty(GoodsPropertyType.WorkTime, site.GetIntProperty(GoodsPropertyType.WorkTime) - job.ReduceTimes);
            SetWorking(site, false);
        }
        return DealCraftsMenWorkingComplete(job);
    }

    /// <summary>The largest stock of seconds among the idle craftsmen, or 0.</summary>
    public int GetCraftsmenMaxTimes() =>
        FilterGoods(entity => Filter(entity) && !IsWorking(entity))
            .Select(craftsman => craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime))
            .DefaultIfEmpty()
            .Max();

    /// <summary>Takes the job's seconds off the craftsman and flies him, or what he leaves behind, back to his cell.</summary>
    private bool DealCraftsMenWorkingComplete(CraftsmenWorkingContext job)
    {
        if (GetGoods(job.EntityId) is not { } craftsman)
            return false;
        int left = craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime) - job.ReduceTimes;
        craftsman.SetIntProperty(GoodsPropertyType.QuickManWorkTime, left);
        SetWorking(craftsman, false);
        int returningId = left < 1 ? craftsman.GetIntProperty(GoodsPropertyType.FelledId) : craftsman.GoodsId;
        if (left < 1)
        {
            RemoveSingleGoods(craftsman, isDirect: true);
            if (returningId > 0)
                AddSingleGoods(returningId, craftsman.Location, isPlayAppearAnim: false);
        }
        GameEvents.Dispatch(EventIdDef.QuickWorkerComplete);
        if (returningId > 0)
            GameEvents.Dispatch(EventIdDef.DropGoodsEffect, new DropGoodsContext(0, job.WorkPlace, [returningId], [craftsman.Location]));
        return left < 1;
    }

    /// <summary>Selects the craftsmen that the player can use.</summary>
    private static bool Filter(GoodsEntity entity) => entity is { GoodsType: GoodsTypeDef.Craftsman, State: GoodsState.Normal };

    private static bool IsWorking(GoodsEntity entity) => entity.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking);

    private static void SetWorking(GoodsEntity entity, bool working) =>
        entity.SetBooleanProperty(GoodsPropertyType.QuickManIsWorking, working);
}
