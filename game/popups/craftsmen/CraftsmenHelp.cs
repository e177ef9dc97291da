using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>When all workers are busy, a craftsman can build instead.</summary>
public static class CraftsmenHelp
{
    private static GoodsModule GoodsModule => HotfixApp.GetModule<GoodsModule>();

    /// <summary>No worker is free, and one of them has time enough for all of it.</summary>
    public static bool IsForCraftsmen(GoodsEntity site) =>
        !site.HasBegun()
        && HotfixApp.GetModule<SceneModule>().GetCurrentSceneFreeWorkerCount() < 1
        && GoodsModule.GetCraftsmenMaxTimes() >= WorkTimeOf(site);

    /// <summary>The first who can do all of it, or else the last who is free. Null when there is nobody.</summary>
    public static GoodsEntity? FindCraftsman(GoodsEntity site)
    {
        var free = GoodsModule.GetAllGoods().Select(GoodsModule.GetGoods).OfType<GoodsEntity>().Where(IsFree).ToList();
        return free.Find(craftsman => craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime) >= WorkTimeOf(site))
            ?? free.LastOrDefault();
    }

    private static bool IsFree(GoodsEntity item) =>
        item is { GoodsType: GoodsTypeDef.Craftsman, State: GoodsState.Normal }
        && !item.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking);

    private static int WorkTimeOf(GoodsEntity site) => site.GetIntProperty(GoodsPropertyType.WorkTime);
}
