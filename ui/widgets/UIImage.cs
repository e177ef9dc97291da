using GameEngine;

namespace Ostrel.UI;

/// <summary>An image. <c>grey="true"</c> draws it in greyscale; <c>hitAlpha</c> lets touches through its transparent pixels.</summary>
public class UIImage : Image
{
    private const float DefaultAlphaHitTestThreshold = .1f;

    /// <summary>When set, touches pass through pixels that are more transparent than <see cref="Image.HitAlpha"/>.</summary>
    public bool EnableAlphaHitTest
    {
        get => HitAlpha > 0;
        set
        {
            if (value != EnableAlphaHitTest)
                HitAlpha = value ? DefaultAlphaHitTestThreshold : 0;
        }
    }
}
