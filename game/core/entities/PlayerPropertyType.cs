namespace Hotfix.Common.Constant.EntityDef;

public static class PlayerPropertyType
{
    public const int UID = 1;
    public const int Gold = 2;
    public const int Diamond = 3;
    public const int PlayAdCount = 4;

    /// <summary>A long: the server time until which videos count as watched without being shown.</summary>
    public const int NoAdsExpireTime = 5;
}
