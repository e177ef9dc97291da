/*
 * Gives one step of the bar the size that the slider worked out, and replays its animation from
 * the start when asked.
 */
using GameEngine;

namespace Hotfix.Game.UI.Common;

/// <summary>One step of a <see cref="CommonComponentsGridSlider"/>.</summary>
[Asset("Assets/Bundles/UI/UICommon/CommonGridSlider/Prefabs/CommonComponentsGrid.prefab")]
public sealed class CommonComponentsGrid : UIItem
{
    public void SetAnchorWidthAndHeight(float width, float height) => ((RectTransform)Transform).SizeDelta = new(width, height);
    public void PlayAnimation() => AnimationUtils.ResetAndPlay(Transform);
}
