namespace Game.Common;

public static class GroupIdUtils
{
    /// <summary>The kind of platform as the servers count it: 1 and 2 are phones, 3 is all else.</summary>
    public static uint GetGroupId() => 3;
}
