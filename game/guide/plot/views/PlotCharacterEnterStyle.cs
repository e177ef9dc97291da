/*
 * PlotSlot takes Move as a slide of the frame and Fade as a colour tween from transparent, and
 * throws for an undefined value.
 */
namespace Hotfix.Common.Constant;

public enum PlotCharacterEnterStyle
{
    Move = 1,
    Fade = 2,
}
