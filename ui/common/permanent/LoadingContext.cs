namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>The loading progress of an island: a stage of the loading bar, and how many of its steps are done.</summary>
public sealed record LoadingContext(LoadingType Type, int LoadingCount, int LoadFinishCount);
