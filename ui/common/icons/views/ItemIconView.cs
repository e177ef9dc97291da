using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.ItemIcon.Views;

/// <summary>The picture in an <see cref="ItemIcon"/>. There is one class for each kind of thing.</summary>
public abstract class ItemIconView : UIItem
{
    [Component("IconMask/ImageIcon")]
    public UIImage ImageIcon = null!;

    protected ItemIconContext ItemContext { get; private set; }

    public void SetGray(bool value)
    {
        if (ImageIcon.Grey == value)
            return;
        ImageIcon.Grey = value;
        OnGrayStateChanged(value);
    }

    /// <summary>Called when nobody else wants to hear of a click on the icon.</summary>
    public void HandleClick() => OnHandleClick();

    public virtual void SetMaterial(Material? material) => ImageIcon.Material = material;

    protected virtual void OnGrayStateChanged(bool isGray) { }

    protected virtual void OnHandleClick() { }

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is ItemIconContext itemContext)
            ItemContext = itemContext;
        return await base.OnOpen(context) && await Refresh(ItemContext);
    }
}
