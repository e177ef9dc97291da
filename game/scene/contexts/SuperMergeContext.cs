namespace Hotfix.Game.Scenes.Board;

/// <summary>How great a merge was. The delay is in milliseconds.</summary>
public sealed record SuperMergeContext(int Delay, Cell Location, SuperMergeType SuperMergeType);
