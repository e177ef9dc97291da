/*
 * Places for a talk bubble; GuideTalk.SetTalkPosition refuses numbers not defined here.
 */
namespace Hotfix.Common.Constant;

public enum TalkPos
{
    BottomMiddle = 1,
    RightBottom = 2,
}
