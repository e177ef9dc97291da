/*
 * TimeLimitGiftObj.Type gives NoviceGift for every pack, whatever its row says.
 */
namespace Hotfix.Common.Constant;

public enum TimeLimitGiftType
{
    NoviceGift = 0,
    ArtisanGift = 1,
    IslandGift = 2,
}
