using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.ItemIcon.Views;

/// <summary>The picture inside an <see cref="ItemIcon"/>, with one subclass for each <see cref="ItemIconType"/>.</summary>
public abstract class ItemIconView : UIItem
{
    [Component("IconMask/ImageIcon")]
    public UIImage ImageIcon = null!;

    private bool _grayed;

    protected ItemIconContext ItemContext { get; private set; }
    protected virtual string GrayMaterialPath => PathDef.DefaultGrayIconMaterialPath;

    public void SetGray(bool value)
    {
        if (CompareSetValue(ref _grayed, value))
            OnGrayStateChanged(value);
    }

    /// <summary>Called for a click on an icon whose <see cref="ItemIcon.OnClick"/> has no listener.</summary>
    public void HandleClick() => OnHandleClick();

    public virtual void SetMaterial(Material? material) => ImageIcon.Material = material;

    /// <summary>Stores the new value and returns whether it differs from the previous one.</summary>
    protected static bool CompareSetValue<T>(ref T prev, T newValue)
        where T : struct => SetPropertyUtility.SetStruct(ref prev, newValue);

    protected static void ResetMaterial(Graphic target) => target.Material = null;

    protected void SetGrayMaterial(Graphic target)
    {
        if (LoadAsset<Material>(GrayMaterialPath) is { } material)
            target.Material = material;
    }

    protected virtual void OnGrayStateChanged(bool isGray)
    {
        if (isGray)
            SetGrayMaterial(ImageIcon);
        else
            ResetMaterial(ImageIcon);
    }

    protected virtual void OnHandleClick() { }

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is ItemIconContext itemContext)
            ItemContext = itemContext;
        return await base.OnOpen(context) && await Refresh(ItemContext);
    }
}
