/*
 * Selects the view class that an ItemIcon creates for its picture.
 */
namespace Hotfix.Game.UI.Common.ItemIcon;

public enum ItemIconType
{
    Undefined = 0,
    Resource = 1,
    Goods = 2,
}
