/*
 * Fills an item icon and a name from one goods id while opening, then leaves only the tap that
 * closes the dialog.
 */
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Announces goods that an area has brought into reach; opened with the goods id. A tap anywhere closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/ChainUnlocked/Prefabs/ChainUnlockedDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class ChainUnlockDialog : ChoicePanel
{
    [SubView("SafeArea/PanelBG/ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("SafeArea/PanelBG/TextGoods")]
    public UIText TextGoods = null!;

    private int _goodsId;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    public async Task UpdateView()
    {
        await ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, _goodsId, 0));
        // Switches off the icon's own click, which would otherwise compete with the tap that
        // closes the dialog.
        ItemIcon.SetClickEnabled(false);
        TextGoods.Value = GoodsUtils.GetGoodsName(_goodsId);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        // Unboxes the id, so the caller must pass an int; null or a long throws.
        _goodsId = (int)context!;
        // Awaited before the base class opens the panel, so that icon and name are already in
        // place.
        await UpdateView();
        return await base.OnOpen(context);
    }
}
