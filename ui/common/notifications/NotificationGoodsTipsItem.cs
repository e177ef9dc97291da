/*
 * Fills one merge tip with its two texts and the icons of a goods and of the goods it merges into.
 * The pool that owns the view awaits ShowGoodsMergeTips before it makes the view visible.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>What an item becomes, and the two rules of merging.</summary>
[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationGoodsTipsItem.prefab")]
public sealed class NotificationGoodsTipsItem : UIItem
{
    /// <summary>Where the first line stands, from the top; alone, it stands in the middle.</summary>
    private const float FirstLine = -18,
        OnlyLine = -36;

    [Component("TextTips1")]
    public UIText TextTips1 = null!;

    [Component("ImageGoodsContent1/ImageIcon1")]
    public UIImage ImageIcon = null!;

    [Component("TextTips2")]
    public UIText TextTips2 = null!;

    [Component("ImageGoodsContent2/ImageIcon2")]
    public UIImage ImageIconNext = null!;

    public async Task ShowGoodsMergeTips(GoodsMergeTipsContext tip)
    {
        (TextTips1.Value, TextTips2.Value) = (tip.FrontPartTips, tip.BackPartTips);
        var line = (RectTransform)TextTips1.Transform;
        // The position is set for each tip because views are reused: an empty back text puts the
        // line at -36, and a later tip with two texts must bring it back to -18.
        line.AnchoredPosition = line.AnchoredPosition with { Y = tip.BackPartTips.Length > 0 ? FirstLine : OnlyLine };
        // Goods without a config row or without a next goods load no icons; the texts are already
        // set by then.
        if (GoodsUtils.GetGoodsConfig(tip.MergeGoodsId) is not { Nextid: > 0 } row)
            return;
        ImageIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(tip.MergeGoodsId));
        ImageIconNext.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(row.Nextid));
    }
}
