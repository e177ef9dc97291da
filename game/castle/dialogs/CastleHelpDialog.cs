/*
 * Derives its pictures from the foundation's goods row: ResourceHow names the three goods of the
 * building steps, and RewardDisplay names the rewards. CastleDialog sets Entity before the refresh
 * that calls UpdateView, so the foundation is known by then.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>Explains in three pictures how a castle is built on a foundation.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleHelpDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class CastleHelpDialog : CastleDialog
{
    private const string Left = "SafeArea/ImageBG/MiddleArea/ImageContentLeft/Images/",
        Middle = "SafeArea/ImageBG/MiddleArea/ImageContentMiddle/Images/",
        Right = "SafeArea/ImageBG/MiddleArea/ImageContentRight/Images/";

    [Component("SafeArea/ImageBG/ImageTitle/TextTitle")]
    public UIText TextTile = null!;

    [Component(Left + "ImageLeftGoods")]
    public UIImage ImageLeftGoods = null!;

    [Component(Left + "ImageLeftGoods${range}", 1, 3)]
    public List<UIImage> ImageLeftMergeGoods = null!;

    [Component(Middle + "ImageMiddleTopGoods")]
    public UIImage ImageMiddleTopGoods = null!;

    [Component(Middle + "ImageMiddleFoundation")]
    public UIImage ImageMiddleFoundation = null!;

    [Component(Middle + "ImageMiddleGoods${range}", 1, 3)]
    public List<UIImage> ImageMiddleGoods = null!;

    [Component(Right + "ImageCastle")]
    public UIImage ImageCastle = null!;

    [Component(Right + "ImageRewardGoods${range}", 1, 4)]
    public List<UIImage> ImageRewardGoods = null!;

    [ComponentEvent("SafeArea/ImageBG/ImageCloseBg/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    protected override void UpdateView()
    {
        var row = GoodsUtils.GetGoodsConfig(Entity.GoodsId);
        // The order of the ids carries their meaning, and exactly three are needed. Parts that are
        // not numbers are skipped in parsing, so "101_x_103" leaves two ids, fails the match and
        // sets no picture or title.
        if (row is null || CastleUtils.ParseGoodsString(row.ResourceHow) is not [var merged, var piece, var castle])
        {
            Logger.Error(LogTagDef.Config, "Foundation How To Resources Config Error,foundationId:{0}", Entity.GoodsId);
            return;
        }
        ShowGoods(merged, ImageLeftMergeGoods);
        // The piece is the outcome of the left picture and the material of the middle one, so one
        // id fills five images.
        ShowGoods(piece, [ImageLeftGoods, ImageMiddleTopGoods, .. ImageMiddleGoods]);
        ShowGoods(Entity.GoodsId, ImageMiddleFoundation);
        ShowGoods(castle, ImageCastle);
        TextTile.Value = GoodsUtils.GetGoodsName(castle);
        // With two reward ids the third and fourth images are hidden; ids beyond the fourth are
        // not shown.
        ShowEach(CastleUtils.ParseGoodsString(row.RewardDisplay), ImageRewardGoods);
    }
}
