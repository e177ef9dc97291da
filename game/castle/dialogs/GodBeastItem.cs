/*
 * A refresh turns a BeastItemContext into one row of stars and reward icons. The first reward
 * supplies the level of the whole row, and comparing it with the castle's level decides whether
 * stars and icons look reached. UpdateView applies that one result to both.
 */
using GameEngine;
using Hotfix.Game.UI.Common.ItemIcon;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>The stars and rewards of one level, grey until the castle has reached it. Refresh it with a <see cref="BeastItemContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/GodBeastItem.prefab")]
public sealed class GodBeastItem : UIItem
{
    [GameObject("ImageStarContent/StarItem${range}", 1, CastleStars.Count)]
    public List<SceneObject> Stars = null!;

    [Component("ImageStarContent/StarItem${range}/ImageStar${range}/ImageFill${range}", 1, CastleStars.Count)]
    public List<UIImage> ImageFills = null!;

    [SubView("HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<ItemIcon> ItemContent = null!;

    protected override Task<bool> OnRefresh(object? context = null)
    {
        // The list pattern also rejects an empty reward list; the row then keeps what it showed
        // before.
        if (context is BeastItemContext { CastleAddGoodsContexts: [var first, ..] rewards } row)
            UpdateView(rewards, first.Level, isReached: row.Level >= first.Level);
        return base.OnRefresh(context);
    }

    private void UpdateView(List<CastleAddGoodsContext> rewards, int level, bool isReached)
    {
        for (int i = 0; i < Stars.Count; i++)
        {
            // A level 2 row shows stars 0 and 1, and they are all filled or all empty, never in
            // part.
            Stars[i].Active = i < level;
            ImageFills[i].FillAmount = isReached ? 1 : 0;
        }
        ItemContent.Show(
            rewards,
            async (icon, reward) =>
            {
                // The icon is greyed only after it has opened successfully.
                if (await icon.Open(ItemIconContext.FromConfig(ItemIconType.Goods, reward.GoodsId, reward.GoodsCount)))
                    icon.SetGrayed(!isReached);
            }
        );
    }
}
