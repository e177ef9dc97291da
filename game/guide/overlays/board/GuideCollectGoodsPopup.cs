using System.Numerics;
using GameEngine;
using Hotfix.Game.Guide;

namespace Hotfix.Game.UI.Guide;

/// <summary>The hole over an item that is to be tapped, with an arrow above it.</summary>
[Asset(PrefabDir + "GuideCollectGoodsPopup.prefab")]
[UIView(UILevel.ObjectHigh)]
public sealed class GuideCollectGoodsPopup : GuideHolePanel
{
    private const float ArrowHeight = 200;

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
        if (ReadCell(GuideStepRecord.ArrowTipGrid) is { } cell)
            ImageArrowContent.LocalPosition =
                GuideBoard.ToOverlay(TilesUtils.GetTileCenter(cell), GoodsLayer, Transform) + new Vector3(0, ArrowHeight, 0);
    }
}
