namespace Hotfix.Common.Constant;

/// <summary>A slot on the story stage: a side, combined with an offset within that side.</summary>
[Flags]
public enum PlotCharacterPosition : uint
{
    OffsetNone = 0,
    OffsetLeft = 1,
    OffsetMiddle = 2,
    OffsetRight = 3,
    OffsetMask = 0xFFFF,

    SideLeft = 0x10000,
    SideRight = 0x20000,
    SideMask = 0xFFFF0000,

    LeftLeft = SideLeft | OffsetLeft,
    LeftMiddle = SideLeft | OffsetMiddle,
    LeftRight = SideLeft | OffsetRight,
    RightLeft = SideRight | OffsetLeft,
    RightMiddle = SideRight | OffsetMiddle,
    RightRight = SideRight | OffsetRight,
}
