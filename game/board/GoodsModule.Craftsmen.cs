using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>A craftsman who is dropped on a building site takes his own time off its work. When he has none left he goes.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Jobs that the board still shows.</summary>
    private readonly List<CraftsmenWorkingContext> _craftsmenJobs = [];

    /// <summary>Whether he is free and the site on the cell has nobody like him yet.</summary>
    public bool CraftsmenWorkingCheck(ulong craftsmanId, Cell target) =>
        GetGoods(craftsmanId) is { GoodsType: GoodsTypeDef.Craftsman } craftsman
        && !IsWorking(craftsman)
        && GetGoodsOn(target) is { State: GoodsState.Normal } site
        && GoodsEntityContext.IsBuilding(site.GoodsType)
        && !IsWorking(site);

    /// <summary>He begins. A site that waits is begun with him and needs no worker.</summary>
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

    /// <summary>The board has shown his work, and it counts. True when he is used up; what he leaves behind stands in his place.</summary>
    public bool CraftsmenWorkingComplete(CraftsmenWorkingContext job)
    {
        if (!_craftsmenJobs.Remove(job))
            return false;
        if (GetGoods(job.TargetEntityId) is { } site)
        {
            site.SetIntProperty(GoodsPropertyType.WorkTime, site.GetIntProperty(GoodsPropertyType.WorkTime) - job.ReduceTimes);
            SetWorking(site, false);
        }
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

    /// <summary>The most seconds that one free craftsman has left.</summary>
    public int GetCraftsmenMaxTimes() =>
        FilterGoods(entity => entity is { GoodsType: GoodsTypeDef.Craftsman, State: GoodsState.Normal } && !IsWorking(entity))
            .Select(craftsman => craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime))
            .DefaultIfEmpty()
            .Max();

    private static bool IsWorking(GoodsEntity entity) => entity.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking);

    private static void SetWorking(GoodsEntity entity, bool working) =>
        entity.SetBooleanProperty(GoodsPropertyType.QuickManIsWorking, working);
}
