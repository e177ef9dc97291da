namespace Hotfix.Game.UI.Common.Badge;

public class BadgeViewV2 : BadgeViewBase;
