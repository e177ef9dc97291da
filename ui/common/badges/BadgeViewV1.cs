namespace Hotfix.Game.UI.Common.Badge;

public class BadgeViewV1 : BadgeViewBase;
