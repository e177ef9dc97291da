namespace Hotfix.Common.Utils;

/// <summary>Composes the badge ids of list entries and tabs.</summary>
public static class BadgeUtils
{
    public static string CombineBadgeId<T>(string badgeIdBase, T value) => $"{badgeIdBase}_{value}";

    public static string CombineBadgeId<T1, T2>(string badgeIdBase, T1 value1, T2 value2) => $"{badgeIdBase}_{value1}_{value2}";
}
