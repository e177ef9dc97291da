namespace Hotfix.Common.Utils;

/// <summary>Composes the badge ids of list entries and tabs.</summary>
public static class BadgeUtils
{
    public const string IdSplitter = "_";

    public static string CombineBadgeId<T>(string badgeIdBase, T value) => $"{badgeIdBase}{IdSplitter}{value}";

    public static string CombineBadgeId<T1, T2>(string badgeIdBase, T1 value1, T2 value2) =>
        $"{badgeIdBase}{IdSplitter}{value1}{IdSplitter}{value2}";
}
