namespace Game.Common;

public static class GroupIdUtils
{
    /// <summary>The platform id that the servers expect: 1 and 2 are phones, 3 is everything else.</summary>
    public static uint GetGroupId() => 3;
}
