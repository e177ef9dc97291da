/*
 * Opening the dialog adds one CastleRewardShowItem under Yield for each goods entry that
 * CastleUtils returns, while UpdateView draws the castle picture and the stars. Both read the
 * level from Entity, so the castle must already hold its new level.
 */
using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>Announces that a castle has gained a level, and shows what it yields from now on.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleLevelUpTipsDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class CastleLevelUpTipsDialog : CastleDialog
{
    [Component("SafeArea/ImageBG/ImageCastleIcon")]
    public UIImage ImageCastle = null!;

    [Component("SafeArea/ImageBG/ImageStarContent/ImageStar${range}", 1, CastleStars.Count)]
    public List<UIButton> ImageStars = null!;

    [Component("SafeArea/ImageBG/Yield")]
    public Transform Yield = null!;

    [ComponentEvent("SafeArea/ImageBG", ViewEventType.ButtonClick)]
    public Task OnBackClick() => ClosePanel();

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        // The level is lowered by one because the parser looks one level ahead: for a castle now
        // at level 3 it is given 2.
        foreach (var goods in CastleUtils.ParseNextLevelGoodsAndAddGoods(Entity.GoodsId, CastleUtils.GetLevel(Entity) - 1))
            await CreateSubView<CastleRewardShowItem>(Yield, goods);
        return true;
    }

    protected override void UpdateView()
    {
        int level = CastleUtils.GetLevel(Entity);
        ShowGoods(Entity.GoodsId, ImageCastle);
        foreach (var (i, star) in ImageStars.Index())
        {
            // Indexes start at zero, so at level 3 stars 0 to 2 are selected and only star 2, the
            // newest, plays the scale animation.
            star.Selected = i < level;
            star.Object.GetComponent<AnimationList>()?.Play(i + 1 == level ? "AnimationScale" : "AnimationNormal");
        }
    }
}
