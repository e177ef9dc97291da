using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;
using XlsxConvert.Auto.HandbookConf;

namespace Hotfix.Game.UI.Shop;

/// <summary>The goods of one album tab that a box may hold. Open it with the tab's <see cref="PhotoAlbumModule.PhotoAlbumType"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopInfo.prefab")]
public sealed class ItemsContent : UIItem
{
    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("Title")]
    public UIText Title = null!;

    [Component("Tip")]
    public Transform Tip = null!;

    [SubView("ScrollRect/Viewport/Content")]
    public UILayoutGroup<ItemIcon> IconLayout = null!;

    public void SetGoodsIds(IReadOnlyList<int> ids)
    {
        IconLayout.SetItemEnabledAction(
            (icon, index) => icon.Open(ItemIconContext.FromConfig(ItemIconType.Goods, ids[index], quantity: 0))
        );
        IconLayout.ItemCount = ids.Count;
        IconLayout.ForceRebuildItems(immediately: true);
    }

    [ComponentEvent("Tip", ViewEventType.ButtonClick)]
    public void OnBtnTipClick() => GameEvents.Dispatch(EventIdDef.ShowSpecialTipPanelTip, Tip.Position);

    protected override Task<bool> OnOpen(object? context)
    {
        var type = (PhotoAlbumModule.PhotoAlbumType)context!;
        ImageIcon.Sprite = LoadAsset<Sprite>(PathDef.AlbumIconDic[type]);
        var tab = GameTables.All<HandbookConf_Scene_Record>().FirstOrDefault(row => row.Type == (int)type);
        Title.Value = tab == null ? "" : LocalizationUtils.GetLocalizedText(tab.Name);
        return base.OnOpen(context);
    }
}
