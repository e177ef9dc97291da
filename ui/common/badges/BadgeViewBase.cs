namespace Hotfix.Game.UI.Common.Badge;

/// <summary>A red dot.</summary>
public abstract class BadgeViewBase : UIItem
{
    public void SetContext(BadgeViewContext context) { }
}
