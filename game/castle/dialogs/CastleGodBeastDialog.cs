/*
 * Groups the castle's rewards by level and hands each level's list to one row view, together with
 * the level that the castle has now.
 */
using GameEngine;

namespace Hotfix.Game.UI.Castle;

/// <summary>Lists what a castle yields at each level.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleGodBeastDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class CastleGodBeastDialog : CastleDialog
{
    [SubView("SafeArea/ImageBG/GodBeastItem${range}", 1, CastleStars.Count)]
    public List<GodBeastItem> GodBeastItems = null!;

    [ComponentEvent("SafeArea/ImageBG/ImageTitleContent/ImageCloseBg/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    /// <summary>Rows of levels that the table lacks are hidden.</summary>
    protected override void UpdateView()
    {
        var levels = CastleUtils.ParseCastleAllLevelRewardItems(Entity.GoodsId);
        foreach (var (i, row) in GodBeastItems.Index())
        {
            // Index() counts from 0 but levels start at 1, so the row at index 0 looks up level 1.
            // A castle without a display row makes levels null, which hides every row.
            var rewards = levels?.GetValueOrDefault(i + 1);
            row.SetVisible(rewards is not null);
            if (rewards is not null)
                row.Refresh(new BeastItemContext(rewards, CastleUtils.GetLevel(Entity))).Forget();
        }
    }
}
