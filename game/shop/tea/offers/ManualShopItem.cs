/*
 * Fills one slot of the list with a sub-view chosen by the offer's type. On opening, the type
 * selects a view class and a template, the current scene selects the folder, and the offer is
 * handed on as the sub-view's own context. The sub-view is kept so that closing the slot can
 * recycle it.
 */
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Shop;

/// <summary>A place in the tea shop's list. It holds the view that fits its <see cref="ManualShopItemObj"/>.</summary>
public sealed class ManualShopItem : UIItem
{
    private const string Prefabs = "Assets/Bundles/UI/UIView/ManualShop/Prefabs/";

    /// <summary>
    /// Gift and FreeGift share a view and a template. A type without an entry makes the lookup in
    /// OnOpen throw, so a new type needs its row here first.
    /// </summary>
    private static readonly Dictionary<ManualShopItemType, (Type View, string Template)> _manualItemTypeDic = new()
    {
        [ManualShopItemType.Scratcher] = (typeof(ItemClass.ScratcherItem), "ScratcherContent.prefab"),
        [ManualShopItemType.SecondGift] = (typeof(SecondGiftItem), "SecondGiftContent.prefab"),
        [ManualShopItemType.Gift] = (typeof(GiftItem), "GiftContent.prefab"),
        [ManualShopItemType.FreeGift] = (typeof(GiftItem), "GiftContent.prefab"),
        [ManualShopItemType.Advertise] = (typeof(AdvertiseItem), "AdvertiseContent.prefab"),
    };

    private View? _item;

    protected override async Task<bool> OnOpen(object? context)
    {
        var (view, template) = _manualItemTypeDic[((ManualShopItemObj)context!).Type];
        // Only the folder depends on the scene: a Gift in an activity scene loads
        // ActivityContents/GiftContent.prefab, elsewhere ManualShopContents/GiftContent.prefab.
        string folder = SceneDef.IsActivityScene(GetModule<SceneModule>().CurrentSceneId) ? "ActivityContents/" : "ManualShopContents/";
        _item = await CreateSubView(view, Transform, Prefabs + folder + template, loadSync: true, context);
        return await base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _item?.Recycle();
        return base.OnClose();
    }
}
