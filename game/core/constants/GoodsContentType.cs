namespace Hotfix.Common.Constant;

public enum GoodsContentType
{
    Image = 0,

    /// <summary>An animated figure.</summary>
    Skeleton = 1,
    Empty = 2,
}
