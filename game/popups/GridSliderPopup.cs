using Hotfix.Game.UI.Common;

namespace Hotfix.Game.UI.Popup;

/// <summary>How many rounds of work are left in a tree. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GridSliderPopup.prefab")]
public sealed class GridSliderPopup : UIObject
{
    [SubView("PanelBG/CommonComponentsGridSlider")]
    public CommonComponentsGridSlider Slider = null!;
    private GoodsEntity _entity = null!;

    public Task UpdateView() =>
        Slider.RefreshGridLayOut(
            _entity.GetIntProperty(GoodsPropertyType.FellingTimes),
            _entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes)
        );

    protected override Task<bool> OnOpen(object? context)
    {
        _entity = (GoodsEntity)context!;
        return base.OnOpen(context);
    }
}
