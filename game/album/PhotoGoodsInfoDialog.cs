namespace Hotfix.Game.UI.Album;

/// <summary>Not built yet: a long press on an item opens nothing.</summary>
public sealed class PhotoGoodsInfoDialog : UIPanel;
