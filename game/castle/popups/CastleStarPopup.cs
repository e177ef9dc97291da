/*
 * The fills show the castle's level, while the scale of the stars is a passing hint during a drag.
 * Opening leads into a refresh, which redraws the fills and returns each star to normal size.
 */
using GameEngine;
using Hotfix.Game.UI.Castle;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>The stars below a castle. Open it with the castle.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CastleStarPopup.prefab")]
public sealed class CastleStarPopup : ItemPopup
{
    private const float SwollenScale = 1.6f,
        SwellSeconds = .15f;

    /// <summary>
    /// Object names count from 0 here, so list index and name agree. At level 2 the star to enlarge
    /// is therefore index 2, the third.
    /// </summary>
    [Component("PanelBG/ImageStart${range}", 0, CastleStars.Count - 1)]
    public List<Transform> ImageStars = null!;

    [Component("PanelBG/ImageStart${range}/ImageFill${range}", 0, CastleStars.Count - 1)]
    public List<UIImage> ImageFills = null!;

    public void UpdateView() => CastleStars.Fill(ImageFills, Entity);

    /// <summary>Enlarges the star that feeding the castle would fill.</summary>
    public void PlayCastleScaleAnimation() => Swell(CastleUtils.GetLevel(Entity));

    /// <summary>
    /// Null equals no index, so each star shrinks back to scale 1.
    /// </summary>
    public void RestPlayAnimation() => Swell(null);

    protected override async Task<bool> OnOpen(object? context)
    {
        return await base.OnOpen(context) && await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        RestPlayAnimation();
        return base.OnRefresh(context);
    }

    private void Swell(int? index)
    {
        foreach (var (i, star) in ImageStars.Index())
        {
            // A tween still running from the previous call would compete with the new one for the
            // same scale.
            star.KillTweens();
            star.TweenLocalScale(i == index ? SwollenScale : 1, SwellSeconds);
        }
    }
}
