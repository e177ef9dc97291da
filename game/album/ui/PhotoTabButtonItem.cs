using GameEngine;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.UI;

namespace Hotfix.Game.UI.Album;

/// <summary>A tab of the album, with the number of rewards that wait on its page.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/TabButtonItem.prefab")]
public sealed class PhotoTabButtonItem : LockableButton
{
    [Component("ImageSelectedBG/ImageSelected")]
    public UIImage ImageSelected = null!;

    [Component("ImageUnSelectedBG/ImageUnSelected")]
    public UIImage ImageUnSelected = null!;

    [SubView("Badge")]
    public BadgeViewV1 Badge = null!;

    private Action<int>? _click;
    private int _type,
        _index;

    /// <summary>The album type minus one.</summary>
    public int GetTabType() => _type;

    /// <param name="handler">Called with the tab's index when it is tapped.</param>
    public void SetHandler(Action<int> handler) => _click = handler;

    public void SetIcon(int type, int index)
    {
        (_type, _index) = (type, index);
        if (PhotoTabButtonAssetPath.GetIcons((PhotoTabButtonAssetPath.Type)type) is var (selected, unSelected))
            ChangeIcon(selected, unSelected);
        SetBadgeContext();
    }

    public void ChangeIcon(string path1, string path2) =>
        (ImageSelected.Sprite, ImageUnSelected.Sprite) = (LoadAsset<Sprite>(path1), LoadAsset<Sprite>(path2));

    public void SetBadgeContext() => Badge.SetContext(BadgeUtils.CombineBadgeId(BadgeIdDef.PhotoAlbumWindowTab, _type + 1));

    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public void OnBtnClick()
    {
        if (!IsLocked)
            _click?.Invoke(_index);
    }
}
