/*
 * Turns the context into a goods id and a sprite path, either from the goods table or from a live
 * item. The id then finds the table row that places the sprite. OnRefresh does this in order, and
 * grey changes arrive separately through OnGrayStateChanged.
 */
using System.Numerics;
using GameEngine;
using Ostrel.Core.Utils;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.UI.Common.ItemIcon.Views;

/// <summary>The icon view of goods. The goods table may offset and scale the sprite.</summary>
[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/GoodsIcon.prefab", loadSync: true)]
public sealed class IIVGoods : ItemIconView
{
    [GameObject("ImageNormalBG")]
    public SceneObject ImageNormalBG = null!;

    protected override void OnGrayStateChanged(bool isGray)
    {
        base.OnGrayStateChanged(isGray);
        // The base call changes only the sprite's material, so the normal background is hidden
        // separately while the icon is grey.
        ImageNormalBG.Active = !isGray;
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        var (goodsId, picture) = ItemContext.ItemIconDataType switch
        {
            ItemIconDataType.FromConfig => (ItemContext.ItemConfigId, GoodsUtils.GetGoodsResourcesPath(ItemContext.ItemConfigId)),
            ItemIconDataType.FromEntity => FromEntity(),
            var other => throw new ArgumentOutOfRangeException($"Not supported item icon data type: {other}"),
        };
        // The row is checked before the sprite is assigned, so unknown goods fail without changing
        // the picture.
        var row = GoodsUtils.GetGoodsConfig(goodsId) ?? throw new KeyNotFoundException($"There are no goods {goodsId}");
        ImageIcon.Sprite = LoadAsset<Sprite>(picture);
        Place(row);
        return base.OnRefresh(context);
    }

    private (int, string) FromEntity()
    {
        var goods =
            HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, ItemContext.EntityId)
            ?? throw new KeyNotFoundException($"There is no item {ItemContext.EntityId}");
        // A live item brings its own picture path, while its goods id is still needed for the
        // table row.
        return (
            goods.GetIntProperty(GoodsPropertyType.GoodsId, 0),
            PathUtils.Combine(PathDef.ObjectsDir, goods.GetStringProperty(GoodsPropertyType.Resource, ""))
        );
    }

    /// <summary>
    /// Offsets and scale are stored in hundredths. An IconX of 250 moves the sprite by 2.5, and an
    /// IconScale of 80 gives 0.8. A scale below 1, such as an empty 0, means normal size.
    /// </summary>
    private void Place(GoodsConf_Goods_Record row)
    {
        var icon = (RectTransform)ImageIcon.Transform;
        icon.AnchoredPosition += new Vector2(row.IconX, row.IconY) / 100;
        icon.LocalScale = Vector3.One * (row.IconScale >= 1 ? row.IconScale / 100f : 1);
    }
}
