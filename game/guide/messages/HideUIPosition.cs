/*
 * Selects the part a GuideHideMainHomePageMessage concerns; the value 0 names none.
 */
namespace Hotfix.Common.Constant;

public enum HideUIPosition
{
    All = 1,
    LeftAndRight = 2,
    Top = 3,
}
