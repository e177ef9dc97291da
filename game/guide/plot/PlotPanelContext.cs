namespace Hotfix.Game.UI.Plot;

/// <summary>A story, and the node at which it begins.</summary>
public sealed record PlotPanelContext(int PlotId, int PlotNodeId);
