namespace Hotfix.Common.Constant;

/// <summary>The kind of account that a player signs in with.</summary>
public enum CLoginWay
{
    GUEST = 0,
    FACEBOOK = 1,
    APPLE = 2,
    TAPTAP = 3,
    HUAWEI = 4,
    OPPO = 5,
    VIVO = 6,
    APPLECN = 7,
    XIAOMI = 8,
    MEIZU = 9,
    YYB = 10,
    UWP = 11,
    MG = 12,
    QUICK = 13,
}
