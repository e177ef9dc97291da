using System.Numerics;
using Hotfix.Game.UI.Common;

namespace Hotfix.Game.UI.Popup;

/// <summary>How many rounds of work are left in a tree. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GridSliderPopup.prefab")]
public sealed class GridSliderPopup : ItemPopup
{
    [SubView("PanelBG/CommonComponentsGridSlider")]
    public CommonComponentsGridSlider Slider = null!;

    /// <summary>A single round needs no bar.</summary>
    public Task UpdateView()
    {
        int rounds = Entity.GetIntProperty(GoodsPropertyType.FellingTimes);
        Slider.SetActive(rounds > 1);
        return Slider.RefreshGridLayOut(rounds, Entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes));
    }

    /// <summary>
    /// Moves the bar out of the popup canvas, which is drawn over all items, so that items in front of the tree also cover its bar.
    /// </summary>
    public override void SetPanelPosition(Vector3 wp, Vector2 offset)
    {
        if (Canvas is not { } canvas || Transform == null)
            return;
        Transform.SetParent(canvas.Parent, keepWorld: true);
        Transform.Position = canvas.ToWorld(canvas.ToLocal(wp) + new Vector3(offset, 0));
    }
}
