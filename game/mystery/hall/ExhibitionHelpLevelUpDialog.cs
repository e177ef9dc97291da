/*
 * Fills its pictures and its tip once, in OnOpen, from the goods list that ExhibitionHallUtils
 * gives for the hall, and refuses to open without a hall or such a list.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>Tells which goods raise a hall. Open it with the hall.</summary>
[Asset("Assets/Bundles/UI/UIView/Exhibition/Prefabs/ExhibitionHelpLevelUpDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class ExhibitionHelpLevelUpDialog : ChoicePanel
{
    [Component("SafeArea/ImageBG/ImageInfoContent/ImageGoods${range}", 1, 3)]
    public List<UIImage> ImageMiddleGoods = null!;

    [Component("SafeArea/ImageBG/ImageInfoContent/ImageTarget")]
    public UIImage TargetGoods = null!;

    [Component("SafeArea/ImageBG/TextMergeTips")]
    public UIText TextMergeTips = null!;

    [ComponentEvent("SafeArea/ImageBG/ButtonOk", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => ClosePanel();

    protected override async Task<bool> OnOpen(object? context)
    {
        // The pattern needs at least one entry, so a null or empty list also keeps the dialog
        // shut. The last entry is the one that the tip names.
        if (
            context is not GoodsEntity hall
            || ExhibitionHallUtils.GetMergeExhibitionGoodsItems(hall.GoodsId) is not [.., var treasure] goodsIds
        )
            return false;
        // The single equals sign is meant: it shows or hides the slot and tests the same value.
        // With two goods, slots 0 and 1 get pictures and slot 2 is hidden.
        foreach (var (i, image) in ImageMiddleGoods.Index())
            if (image.Object.Active = i < goodsIds.Count)
                image.Sprite = LoadPicture(goodsIds[i]);
        TargetGoods.Sprite = LoadPicture(hall.GoodsId);
        TextMergeTips.SetLocalizeId("ID_EXHIBITION_TIPS_DESC", GoodsUtils.GetGoodsName(treasure));
        return await base.OnOpen(context);
    }

    private Sprite? LoadPicture(int goodsId) => LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
}
