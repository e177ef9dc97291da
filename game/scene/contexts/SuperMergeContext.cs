namespace Hotfix.Game.Scenes.Board;

/// <summary>The cell and the size class of a merge. The delay is in milliseconds.</summary>
public sealed record SuperMergeContext(int Delay, Cell Location, SuperMergeType SuperMergeType);
