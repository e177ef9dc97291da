/*
 * Fills the line from the step's row, splitting both the localized text and the goods ids at '|'.
 * GuidePanel opens it beside another overlay when MergeTips is at least 1, and the same value
 * decides here how many of the ids become pictures.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>A line at the top of the screen, of up to three texts with pictures of goods between them.</summary>
[Asset(PrefabDir + "GuideNotificationGoodsTipsItem.prefab")]
[UIView(UILevel.Guide)]
public sealed class GuideNotificationGoodsTipsItem : GuidePanel
{
    [Component("TextTips${range}", 1, 3)]
    public List<UIText> TextTips = null!;

    [GameObject("ImageGoodsContent1")]
    public SceneObject ImageGoodsContent1 = null!;

    [GameObject("ImageGoodsContent2")]
    public SceneObject ImageGoodsContent2 = null!;

    [Component("ImageGoodsContent1/ImageIcon1")]
    public UIImage ImageIcon1 = null!;

    [Component("ImageGoodsContent2/ImageIcon2")]
    public UIImage ImageIcon2 = null!;

    protected override Task UpdateView()
    {
        string[] lines = LocalizationUtils.GetLocalizedText(GuideStepRecord.MergeTipsContent).Split('|');
        // For "a|b" the third text is emptied and hidden; parts beyond the last text are dropped.
        for (int i = 0; i < TextTips.Count; i++)
        {
            TextTips[i].Object.Active = i < lines.Length;
            TextTips[i].Value = lines.ElementAtOrDefault(i) ?? "";
        }
        ShowGoods([.. GuideStepRecord.MergeTipsParam.Split('|').Select(part => TableNumber.Truncated(part))]);
        return Task.CompletedTask;
    }

    private void ShowGoods(int?[] goodsIds)
    {
        // The order matters: the first two cases look only at the first id and win over the kind
        // of notification.
        switch ((NotificationType)GuideStepRecord.MergeTips, goodsIds)
        {
            // Without a readable first id the pictures stay as they are.
            case (_, [null, ..]):
                break;
            case (_, [< 1, ..]):
                ShowIcons(0, 0);
                break;
            // Ids "12|7" show only 12 here, but both 12 and 7 for MergeTips.
            case (NotificationType.Box, [{ } box, ..]):
                ShowIcons(box, 0);
                break;
            case (NotificationType.MergeTips, [{ } from, { } to, ..]):
                ShowIcons(from, to);
                break;
            // MergeTips with a single id, or a null second one, matches no case and changes
            // nothing; other kinds throw.
            case (not NotificationType.MergeTips, _):
                throw new ArgumentOutOfRangeException(nameof(GuideStepRecord.MergeTips), ToString());
        }
    }

    private void ShowIcons(int first, int second)
    {
        ShowIcon(ImageGoodsContent1, ImageIcon1, first);
        ShowIcon(ImageGoodsContent2, ImageIcon2, second);
    }

    private void ShowIcon(SceneObject content, UIImage icon, int goodsId)
    {
        // An id of 0 hides the picture together with its container and loads nothing.
        content.Active = goodsId > 0;
        if (goodsId > 0)
            icon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
    }
}
