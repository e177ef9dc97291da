/*
 * Draws an icon by hosting one sub-view whose class depends on the item type. Opening runs a
 * refresh, which resets the icon and starts UpdateFromContext without waiting for it; that method
 * creates the view and then applies the grey state and the quantity. Until then _viewInst is null,
 * so the methods that use it check for that. Selection, click and grey settings belong after the
 * start of a refresh, since the reset clears them.
 */
using GameEngine;
using Hotfix.Game.UI.Common.ItemIcon.Views;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.ItemIcon;

/// <summary>The icon of a reward, resource or item, with its quantity. Open or refresh it with an <see cref="ItemIconContext"/>.</summary>
[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/ItemIcon.prefab", loadSync: true)]
public class ItemIcon : UIItem
{
    /// <summary>
    /// Undefined maps to the plain sprite view because ItemIconContext.Simple leaves the item type
    /// at that default. A type without an entry leaves the icon empty.
    /// </summary>
    private static readonly Dictionary<ItemIconType, Type> _viewTypeMap = new()
    {
        [ItemIconType.Undefined] = typeof(IIVSimple),
        [ItemIconType.Goods] = typeof(IIVGoods),
        [ItemIconType.Resource] = typeof(IIVResource),
    };

    [Component("ImageBG")]
    public UIImage ImageBG = null!;

    [Component("TextNum")]
    public UIText TextQuantity = null!;

    [GameObject("ImageSelected")]
    public SceneObject ImageSelected = null!;

    [GameObject("Container")]
    public SceneObject Container = null!;
    private ItemIconView? _viewInst;
    /// <summary>
    /// Remembers a grey state that is set while the view is still being created, so that
    /// UpdateFromContext can apply it afterwards.
    /// </summary>
    private bool _grayed;

    public event Action? OnClick;

    /// <summary>When set, quantities below 2 are hidden.</summary>
    public bool AutoHideQuantity { get; set; } = true;
    public ItemIconContext ItemContext { get; private set; }

    /// <summary>Empties the icon and clears its grey, selected and click states.</summary>
    public void Reset()
    {
        if (_viewInst != null)
            _viewInst.Recycle();
        _viewInst = null;
        _grayed = false;
        SetClickEnabled(true);
        SetSelected(false);
        TextQuantity.SetEmptyString();
    }

    public void SetQuantity(int quantity)
    {
        // With hiding on, 1 is hidden and 2 is shown. With hiding off, the visibility stays as it
        // was.
        if (AutoHideQuantity)
            TextQuantity.Object.Active = quantity > 1;
        TextQuantity.Value = quantity.ToString();
    }

    public void SetQuantityString(string value)
    {
        // A custom text is shown regardless of AutoHideQuantity, so an earlier hidden state must
        // be undone.
        TextQuantity.Object.Active = true;
        TextQuantity.Value = value;
    }

    public void SetGrayed(bool value)
    {
        _grayed = value;
        if (_viewInst != null)
            _viewInst.SetGray(value);
    }

    public void SetSelected(bool value) => ImageSelected.Active = value;

    public bool IsSelected() => ImageSelected.Active;

    /// <summary>While clicks are disabled, touches pass through to what lies behind the icon.</summary>
    public void SetClickEnabled(bool value) => ImageBG.TakesTouches = value;

    public bool IsClickEnabled() => ImageBG.TakesTouches;

    public void SetBgMaterial(Material? material) => ImageBG.Material = material;

    public void SetItemMaterial(Material? material)
    {
        // Affects only a view that exists; unlike the grey state, the material is not kept for a
        // later view.
        if (_viewInst != null)
            _viewInst.SetMaterial(material);
    }

    [ComponentEvent("ImageBG", ViewEventType.ButtonClick)]
    public void OnBackgroundClicked()
    {
        // A listener replaces the view's own click handling; the two do not both run.
        if (OnClick is { } clicked)
            clicked();
        else if (_viewInst != null)
            _viewInst.HandleClick();
    }

    protected override async Task<bool> OnOpen(object? context) => await base.OnOpen(context) && await Refresh(context);

    protected override Task<bool> OnRefresh(object? context = null)
    {
        // The old view must be recycled before a new one is created in the same container. A
        // context of another type, or null, thus leaves an empty icon.
        Reset();
        if (context is ItemIconContext itemContext)
            UpdateFromContext(itemContext).Forget(); // a missing picture must not keep the screen from opening
        return base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        Reset();
        return base.OnClose();
    }

    private async Task UpdateFromContext(ItemIconContext itemContext)
    {
        ItemContext = itemContext;
        if (!_viewTypeMap.TryGetValue(itemContext.ItemType, out var type))
            return;
        _viewInst = await CreateSubView(type, Container.Transform, itemContext) as ItemIconView;
        SetGrayed(_grayed);
        SetQuantity(itemContext.Quantity);
    }
}
