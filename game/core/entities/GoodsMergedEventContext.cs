namespace Hotfix.Game.Common.EventContexts;

/// <summary>The items that were merged and the items that the merge produced.</summary>
public sealed class GoodsMergedEventContext
{
    public List<ulong> FromEntities { get; } = [];
    public List<ulong> ToEntities { get; } = [];
}
