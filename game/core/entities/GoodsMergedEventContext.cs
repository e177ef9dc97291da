namespace Hotfix.Game.Common.EventContexts;

/// <summary>The items that were merged and what came of them.</summary>
public sealed class GoodsMergedEventContext
{
    public List<ulong> FromEntities { get; } = [];
    public List<ulong> ToEntities { get; } = [];
}
