using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>A window about one castle or foundation. Open it with that item.</summary>
public abstract class CastleDialog : ChoicePanel
{
    protected GoodsEntity Entity { get; private set; } = null!;

    protected abstract void UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is not GoodsEntity entity)
            return false;
        Entity = entity;
        return await base.OnOpen(context) && await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }

    protected void ShowGoods(int goodsId, params IEnumerable<UIImage> images)
    {
        foreach (var image in images)
            image.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
    }

    /// <summary>Shows one kind of goods in each image and hides the images that are left over.</summary>
    protected void ShowEach(List<int> goodsIds, List<UIImage> images)
    {
        foreach (var (i, image) in images.Index())
        {
            image.Object.Active = i < goodsIds.Count;
            if (i < goodsIds.Count)
                ShowGoods(goodsIds[i], image);
        }
    }
}
