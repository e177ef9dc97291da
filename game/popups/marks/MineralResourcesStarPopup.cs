/*
 * Turns the entity's level and stage into star fills: OnRefresh calls UpdateView, which asks
 * GetFillAmountValue for one star after another.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows a mine's level and stage as stars. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/MineralResourcesStarPopup.prefab")]
public sealed class MineralResourcesStarPopup : ItemPopup
{
    [Component("PanelBG/ImageStart${range}/ImageFill${range}", 0, 2)]
    public List<UIImage> ImageFills = null!;

    /// <summary>The stars before the present one are full, those after it empty.</summary>
    public static float GetFillAmountValue(int index, int curLevel, int curStage, int maxStage) =>
        index < curLevel ? 1
        : index > curLevel ? 0
        : (curStage - 1f) / maxStage;

    public void UpdateView()
    {
        int level = Entity.GetIntProperty(GoodsPropertyType.MineralResourcesLevel, 1),
            stage = Entity.GetIntProperty(GoodsPropertyType.MineralResourcesStage, 1);
        // The fallback of 1 keeps the division in GetFillAmountValue from dividing by zero when
        // the level has no record.
        int maxStage = GoodsUtils.GetMineralCurrentLevelMaxStage(Entity.GoodsId, level)?.Starstage ?? 1;
        int stars = Math.Min(ImageFills.Count, GoodsUtils.GetMineralMaxLevel(Entity.GoodsId));
        // Indexes start at 0: at level 2, stage 3 of 4, stars 0 and 1 are full and star 2 is
        // filled to (3 - 1) / 4 = 0.5.
        for (int i = 0; i < stars; i++)
            ImageFills[i].FillAmount = GetFillAmountValue(i, level, stage, maxStage);
    }

    protected override async Task<bool> OnOpen(object? context) => await base.OnOpen(context) && await Refresh();

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }
}
