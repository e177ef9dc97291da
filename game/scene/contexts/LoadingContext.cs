namespace Hotfix.Game.Scenes.Board;

/// <summary>How far an island is on its way to the screen: a stage of the loading bar and how many of its steps are done.</summary>
public sealed record LoadingContext(LoadingType Type, int LoadingCount, int LoadFinishCount);
