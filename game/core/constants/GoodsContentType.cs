namespace Hotfix.Common.Constant;

public enum GoodsContentType
{
    Image = 0,

    /// <summary>A figure that moves.</summary>
    Skeleton = 1,
    Empty = 2,
}
