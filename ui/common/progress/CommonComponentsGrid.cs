/*
 * Applies to its own transform the position and size that the slider works out, and plays the
 * cell's animation when the slider asks for it.
 */
using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Common;

/// <summary>One cell of a <see cref="CommonComponentsGridSlider"/>.</summary>
[Asset("Assets/Bundles/UI/UICommon/CommonGridSlider/Prefabs/CommonComponentsGrid.prefab", loadSync: true)]
public sealed class CommonComponentsGrid : UIItem
{
    public void SetAnchorPosition(float x, float y) => SetAnchoredPosition(x, y);

    public void SetAnchorWidthAndHeight(float width, float height) => ((RectTransform)Transform).SizeDelta = new Vector2(width, height);

    public void PlayAnimation() => AnimationUtils.ResetAndPlay(Transform);
}
