/*
 * Parses the list of feeding goods once in UpdateView and uses it twice, for the pictures at the
 * top and for the scrolling list below. The stars come from CastleStars, which the level-up window
 * uses too.
 */
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>Lists the goods that a castle can be fed with, and the experience that each gives.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleLevelHelpDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class CastleLevelHelpDialog : CastleDialog
{
    private const string Top = "SafeArea/ImageBG/ImageTopContent/";

    [Component(Top + "ImageLeftContent/ImageLowGoods${range}", 1, 3)]
    public List<UIImage> ImageLowGoods = null!;

    [Component(Top + "ImageMiddleContent/ImageMiddleGoods")]
    public UIImage ImageMiddleGoods = null!;

    [Component(Top + "ImageMiddleContent/Stars/ImageStar${range}/ImageFill${range}", 1, CastleStars.Count)]
    public List<UIImage> ImageStarFills = null!;

    [SubView("SafeArea/ImageBG/ImageBottomContent/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<CastleAddExpItem> CastleAddExpItemContent = null!;

    [ComponentEvent("SafeArea/ImageBG/ImageTitleContent/ImageCloseBg/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    protected override void UpdateView()
    {
        var addExpItems = CastleUtils.ParseCastleAddExpItems(Entity.GoodsId);
        // Just the first three ids have an image here. A castle without a display row gives an
        // empty list, which hides all three.
        ShowEach(addExpItems, ImageLowGoods);
        ShowGoods(Entity.GoodsId, ImageMiddleGoods);
        CastleStars.Fill(ImageStarFills, Entity);
        // The bare goods id is the context that CastleAddExpItem expects; the item looks up the
        // experience itself.
        CastleAddExpItemContent.Show(addExpItems, (item, goodsId) => item.Open(goodsId));
    }
}
