using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>How much work a craftsman has left. Open it with his item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CraftsmenSliderPopup.prefab")]
public sealed class CraftsmenSliderPopup : ItemPopup
{
    [Component("PanelBG/ImageFillBG/ImageFill")]
    public UIImage ImageFill = null!;

    /// <summary>The share of his work time that the craftsman has left, from 0 to 1.</summary>
    public static float GetFill(GoodsEntity craftsman) =>
        (float)craftsman.GetIntProperty(GoodsPropertyType.QuickManWorkTime)
        / FunctionUtils.GetIntValue(FunctionIdDef.QuickCraftsMenWorkTime);

    public void UpdateVew() => ImageFill.FillAmount = GetFill(Entity);

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateVew();
        return base.OnRefresh(context);
    }
}
