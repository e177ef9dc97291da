using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>One skill of the chosen islander: its value and up to three stars of talent.</summary>
public sealed class HeroPropertyItem : UIItem
{
    [Component("TextValue")]
    public UIText TextValue = null!;

    [GameObject("Star")]
    public SceneObject Star = null!;

    [GameObject("TwoStar")]
    public SceneObject TwoStar = null!;

    [GameObject("ThreeStar")]
    public SceneObject ThreeStar = null!;

    public void RefreshUI(string value, int stars)
    {
        TextValue.Value = value;
        (Star.Active, TwoStar.Active, ThreeStar.Active) = (stars == 1, stars == 2, stars == 3);
    }
}
