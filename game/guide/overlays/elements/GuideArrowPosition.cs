namespace Hotfix.Common.Constant;

/// <summary>Where the arrow stands beside the element that a step points at.</summary>
public enum GuideArrowPosition
{
    None = 0,
    Top = 1,
    Down = 2,
    Left = 3,
    Right = 4,
    LeftTop = 5,
    RightTop = 6,
    LeftBottom = 7,
    RightBottom = 8,
}
