/*
 * Loads the icon once, when opened with an Area.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows the goods that unlock an area of a festival island.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/ActivityFogLockedPopup.prefab")]
public sealed class ActivityFogLockedPopup : UIObject
{
    [Component("ImageLock/ImageIcon")]
    public UIImage ImageIcon = null!;

    private Area _area = null!;

    /// <summary>
    /// UnlockNpc is used as a goods id here, whereas FogLockedPopup uses the same field as an
    /// islander's id.
    /// </summary>
    public async Task UpdateView() => ImageIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(_area.UnlockNpc));

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        // Has to be set before UpdateView, which reads the area.
        _area = (Area)context!;
        await UpdateView();
        return true;
    }
}
