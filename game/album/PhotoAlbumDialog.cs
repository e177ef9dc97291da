namespace Hotfix.Game.UI.Album;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class PhotoAlbumDialog : UIPanel;
