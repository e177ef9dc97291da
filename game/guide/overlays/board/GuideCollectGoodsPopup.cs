using System.Numerics;
using GameEngine;
using Hotfix.Game.Guide;

namespace Hotfix.Game.UI.Guide;

/// <summary>The hole over an item that is to be tapped, with an arrow above it.</summary>
[Asset(PrefabDir + "GuideCollectGoodsPopup.prefab")]
[UIView(UILevel.ObjectHigh)]
public sealed class GuideCollectGoodsPopup : GuideHolePanel
{
    private const float ArrowHeight = 200,
        PopupHeight = 40; // of the popup by which a treasure asks to be polished

    [Component("ImageArrowContent")]
    public Transform ImageArrowContent = null!;

    protected override Task UpdateView()
    {
        ShowHole();
        CalcArrowPosition();
        return OpenAuxiliaryView();
    }

    private void CalcArrowPosition()
    {
        if (ReadCell(GuideStepRecord.ArrowTipGrid) is not { } cell)
            return;
        float height = GuideBoard.ItemOn(cell)?.GoodsType == GoodsTypeDef.ExhibitionActiveGoods ? ArrowHeight + PopupHeight : ArrowHeight;
        ImageArrowContent.LocalPosition =
            GuideBoard.ToOverlay(TilesUtils.GetTileCenter(cell), GoodsLayer, Transform) + new Vector3(0, height, 0);
    }
}
