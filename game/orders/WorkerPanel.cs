namespace Hotfix.Game.UI.Orders;

/// <summary>Not built yet.</summary>
public sealed class WorkerPanel : UIPanel;
