/*
 * A pack goes from Waiting to Open to Over. Zero means Open, so TimeLimitGiftObj sets Waiting
 * explicitly.
 */
namespace Hotfix.Common.Constant;

public enum GiftState
{
    Open = 0,
    Waiting = 1,
    Over = 2,
}
