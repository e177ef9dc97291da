namespace Hotfix.Game.UI.Guide;

/// <summary>Not built yet: the camera does not show the island by itself.</summary>
public sealed class GuideCameraPanel : UIPanel;
