using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Orders;

/// <summary>The pantry: every material that the player holds, with its count.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/MaterialPage.prefab")]
public sealed class MaterialPage : UIItem
{
    [SubView("ImageBG/ScrollView/Viewport/ObjectGroup")]
    public UILayoutGroup<ItemIcon> MaterialsLayout = null!;

    [GameObject("ImageBG/EmptyContent")]
    public SceneObject EmptyContent = null!;

    private readonly MaterialModule _materialModule = GetModule<MaterialModule>();
    private int[] _materialList = [];

    protected override Task<bool> OnOpen(object? context)
    {
        MaterialsLayout.SetItemEnabledAction(ItemEnabled);
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        _materialList = _materialModule.RefreshList();
        EmptyContent.Active = _materialList.Length == 0;
        MaterialsLayout.ItemCount = _materialList.Length;
        MaterialsLayout.ForceRebuildItems(true);
        return base.OnRefresh(context);
    }

    private Task ItemEnabled(ItemIcon icon, int index)
    {
        int goodsId = _materialList[index];
        icon.AutoHideQuantity = false;
        return icon.Open(ItemIconContext.FromConfig(ItemIconType.Goods, goodsId, _materialModule.GetCount(goodsId)));
    }
}
