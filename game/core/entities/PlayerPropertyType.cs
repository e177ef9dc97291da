namespace Hotfix.Common.Constant.EntityDef;

public static class PlayerPropertyType
{
    public const int UID = 1;
    public const int Gold = 2;
    public const int Diamond = 3;
    public const int PlayAdCount = 4;

    /// <summary>A long: until then videos count as watched.</summary>
    public const int NoAdsExpireTime = 5;
}
