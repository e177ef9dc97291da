/*
 * Names the four corners of a grid; an unset value means TopLeft.
 */
namespace Ostrel.UI.Layout.Poolable;

public enum GridCorner
{
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
}
