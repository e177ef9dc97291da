using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>When all workers are busy, a craftsman can build instead.</summary>
public static class CraftsmenHelp
{
    private static GoodsModule GoodsModule => HotfixApp.GetModule<GoodsModule>();

    /// <summary>True when no worker is free and some craftsman has enough time for the whole site.</summary>
    public static bool IsForCraftsmen(GoodsEntity site) =>
        !site.HasBegun()
        && HotfixApp.GetModule<SceneModule>().GetCurrentSceneFreeWorkerCount() < 1
        && GoodsModule.GetCraftsmenMaxTimes() >= WorkTimeOf(site);

    /// <summary>The first free craftsman with enough time for the whole site, else the last free one; null when none is free.</summary>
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
