/*
 * The class decides how opening times are set and purchases recorded.
 */
namespace Hotfix.Common.Constant;

public enum TimeLimitGiftClass
{
    TimeLimit = 1,
    OnceGift = 2,
    ActGift = 3,
}
