using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>When all workers are busy, a craftsman can build instead.</summary>
public static class CraftsmenHelp
{
    private static GoodsModule Board => HotfixApp.GetModule<GoodsModule>();

    /// <summary>True when no worker is free and some craftsman has enough time for the whole site.</summary>
    public static bool IsShowCraftsmenMark(GoodsEntity site) =>
        GoodsModule.TakesCraftsman(site)
        && !site.HasBegun()
        && HotfixApp.GetModule<SceneModule>().GetCurrentSceneFreeWorkerCount() < 1
        && Board.GetCraftsmenMaxTimes() >= WorkTimeOf(site);

    /// <summary>The entity id of the first free craftsman with enough time for the site, else of the last free one; 0 when none is free.</summary>
    public static ulong GetCraftsmenTimesEntity(GoodsEntity site)
    {
        var free = Board.GetAllGoods().Select(GoodsModule.GetGoods).OfType<GoodsEntity>().Where(IsFree).ToList();
        var able = free.Find(craftsman => craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime) >= WorkTimeOf(site));
        return (able ?? free.LastOrDefault())?.EntityId ?? 0;
    }

    private static bool IsFree(GoodsEntity item) =>
        item is { GoodsType: GoodsTypeDef.Craftsman, State: GoodsState.Normal }
        && !item.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking);

    private static int WorkTimeOf(GoodsEntity site) => site.GetIntProperty(GoodsPropertyType.WorkTime);
}
