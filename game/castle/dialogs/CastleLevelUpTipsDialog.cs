using Ostrel.Core.Behaviours;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>Announces that a castle has gained a level.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleLevelUpTipsDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class CastleLevelUpTipsDialog : CastleDialog
{
    /// <summary>Taps are ignored for this long, so that the player does not close the dialog by accident.</summary>
    private const float LookSeconds = 1;

    [Component("SafeArea/ImageBG/ImageCastleIcon")]
    public UIImage ImageCastle = null!;

    [Component("SafeArea/ImageBG/ImageStarContent/ImageStar${range}", 1, CastleStars.Count)]
    public List<UIButton> ImageStars = null!;

    private bool _canClose;

    [ComponentEvent("SafeArea/ImageBG", ViewEventType.ButtonClick)]
    public Task OnBackClick() => _canClose ? ClosePanel() : Task.CompletedTask;

    protected override Task<bool> OnOpen(object? context)
    {
        AttachTimer(LookSeconds, () => _canClose = true);
        return base.OnOpen(context);
    }

    protected override void UpdateView()
    {
        int level = CastleUtils.GetLevel(Entity);
        ShowGoods(Entity.GoodsId, ImageCastle);
        foreach (var (i, star) in ImageStars.Index())
        {
            star.Selected = i < level;
            star.Object.GetComponent<AnimationList>()?.Play(i + 1 == level ? "AnimationScale" : "AnimationNormal");
        }
    }
}
