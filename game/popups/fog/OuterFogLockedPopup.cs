/*
 * Uses one lock with two faces, a level number and a goods icon, and picks the face by the scene's
 * level. UpdateView fills both on opening and after each level change, then shows one of them.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows what unlocks an outer area of Murmur Isle: first the level, then the goods.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/OuterFogLockedPopup.prefab")]
public sealed class OuterFogLockedPopup : UIObject
{
    private const string LockTexture = "Assets/Bundles/UI/UIView/Popup/Textures/CopyLock1.png";
    private const string UnlockTexture = "Assets/Bundles/UI/UIView/Popup/Textures/CopyLock2.png";

    [Component("ImageLock")]
    public UIImage ImageLock = null!;

    [Component("ImageLock/TextLevel")]
    public UIText TextLevel = null!;

    [Component("ImageLock/ImageIcon")]
    public UIImage ImageIcon = null!;

    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private Area _area = null!;

    [Event(EventIdDef.SceneLevelChange)]
    public Task OnSceneLevelChange(IEvent e) => UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        _area = (Area)context!;
        await UpdateView();
        return true;
    }

    private async Task UpdateView()
    {
        TextLevel.Value = $"{_area.LevelLimit}";
        // Reaching the limit is enough: level 5 meets a limit of 5.
        bool hasLevel = _sceneModule.CurrentLevel >= _area.LevelLimit;
        ImageLock.Sprite = await LoadAssetAsync<Sprite>(hasLevel ? UnlockTexture : LockTexture);
        // UnlockNpc is used as a goods id here, not as an islander's.
        ImageIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(_area.UnlockNpc));
        // The faces are switched after both pictures have loaded, so the icon does not appear
        // before its sprite is set.
        TextLevel.Object.Active = !hasLevel;
        ImageIcon.Object.Active = hasLevel;
    }
}
