using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Entities;
using Hotfix.Game.UI.Popup;

namespace Tests.Players.Journey.Chores;

/// <summary>Sends the worker or a craftsman to sites and resting mines, and takes the last minute of any work for free.</summary>
internal sealed class Build(Keeper keeper) : Chore(keeper)
{
    /// <summary>Work that ends within so many seconds is not worth a tap.</summary>
    private const int ShortWait = 4;

    /// <summary>A finished building takes no tap while it comes up.</summary>
    private const float AppearSeconds = .8f;

    public override bool TryDo()
    {
        var workplaces = Sight.OfType(GoodsTypeDef.GrayBuilding, GoodsTypeDef.MineralResBuilding, GoodsTypeDef.ResourcesTree);
        if (workplaces.FirstOrDefault(CanEndForFree) is { } nearlyDone)
        {
            Hand.Tap(nearlyDone);
            Game.Step(AppearSeconds);
            return true;
        }
        var longSites = Sight.OfType(GoodsTypeDef.GrayBuilding).Where(site => !site.IsNearlyDone());
        if (longSites.FirstOrDefault(CraftsmenHelp.IsShowCraftsmenMark) is { } waiting)
        {
            Hand.Tap(waiting, "BuildPopup/ButtonCraftsmenSend");
            return true;
        }
        var site = Sight
            .OfType(GoodsTypeDef.GrayBuilding, GoodsTypeDef.MineralResBuilding)
            .Where(CanBegin)
            .MinBy(site => site.GetLeftTime());
        if (site == null)
            return false;
        Hand.Tap(site, site.NeedsWorker ? "BuildPopup/ButtonSend" : "ActivityBuildPopup/ButtonSend");
        return true;
    }

    private static bool CanEndForFree(GoodsEntity item) =>
        item.HasBegun()
        && !item.GetBooleanProperty(GoodsPropertyType.WorkCompleted)
        && item.IsNearlyDone()
        && item.GetLeftTime() > ShortWait;

    private bool CanBegin(GoodsEntity site) =>
        !site.HasBegun()
        && (
            site.NeedsWorker
                ? Sight.HasFreeWorker && (site.IsNearlyDone() || IsWorthTheWorker(site))
                : Game.Island.HaveEnoughPhysical(site.GetIntProperty(GoodsPropertyType.RemoveWitheredPower))
        );

    /// <summary>Long work keeps the only worker from felling and digging, so it waits for a task or for a time at which he is not missed.</summary>
    private bool IsWorthTheWorker(GoodsEntity site) =>
        Sight.TaskAsks(TaskType.BuildingGoods, site.NextId)
        || Sight.TaskAsks(TaskType.GoodsDig, site.NextId)
        || !Game.Island.HaveEnoughPhysical(Work.MostEnergy)
        || !Sight.OfType(GoodsTypeDef.Ore).Any() && site.GoodsType == GoodsTypeDef.MineralResBuilding
        || Sessions.At(Game.World.Time.Now).End - Game.World.Time.Now < TimeSpan.FromMinutes(1);
}
