using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows the level and the islander that unlock an area of the main island.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/FogLockedPopup.prefab")]
public sealed class FogLockedPopup : UIObject
{
    private const string LockTexture = "Assets/Bundles/UI/UIView/Popup/Textures/CommonLock1.png";
    private const string UnlockTexture = "Assets/Bundles/UI/UIView/Popup/Textures/CommonLock3.png";
    private const string GrayMaterial = "Assets/Bundles/UI/UIView/Popup/Materials/GrayMaterial.mat";
    private const string NormalMaterial = "Assets/Bundles/UI/UIView/Popup/Materials/NormalMaterial.mat";

    [Component("ImageLevelLock")]
    public UIImage ImageLevelLock = null!;

    [Component("ImageLevelLock/TextLevel")]
    public UIText TextLevel = null!;

    [GameObject("ImageLevelLock/ImageCheck")]
    public SceneObject ImageLevelCheck = null!;

    [Component("ImageNpcLock")]
    public UIImage ImageNpcLock = null!;

    [Component("ImageNpcLock/Mask/ImageNpc")]
    public UIImage ImageNpc = null!;

    [GameObject("ImageNpcLock/ImageCheck")]
    public SceneObject ImageNpcCheck = null!;

    [Component("ImageCivilization/TextName")]
    public UIText TextName = null!;

    private readonly NpcModule _npcModule = GetModule<NpcModule>();
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private Area _area = null!;

    [Event(EventIdDef.SceneLevelChange)]
    public Task OnSceneLevelChange(IEvent e) => UpdateView();

    [Event(EventIdDef.NpcAdd)]
    public Task OnNpcAdd(IEvent e) => UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        _area = (Area)context!;
        GameApp.Instance().GetLocalization().OnLocalize += OnLanguageChange;
        await UpdateView();
        return true;
    }

    protected override bool OnClose()
    {
        GameApp.Instance().GetLocalization().OnLocalize -= OnLanguageChange;
        return base.OnClose();
    }

    /// <summary>Ticks the conditions that are met. When both are, the whole popup turns grey.</summary>
    private async Task UpdateView()
    {
        TextLevel.Value = $"{_area.LevelLimit}";
        OnLanguageChange("");
        bool hasLevel = _sceneModule.CurrentLevel >= _area.LevelLimit;
        ImageLevelCheck.Active = hasLevel;
        await ShowLock(ImageLevelLock, hasLevel);
        ImageNpcLock.Object.Active = _area.UnlockNpc > 0;
        if (_area.UnlockNpc < 1)
            return;
        ImageNpc.Sprite = await LoadAssetAsync<Sprite>(NpcUtils.GetNpcIconPath(_area.UnlockNpc));
        bool hasNpc = _npcModule.IsNpcUnlock(_area.UnlockNpc);
        ImageNpcCheck.Active = hasNpc;
        await ShowLock(ImageNpcLock, hasNpc);
        SetMaterialRecursive(await LoadAssetAsync<Material>(hasLevel && hasNpc ? GrayMaterial : NormalMaterial));
    }

    /// <summary>The area's name may be preceded by its chapter: "chapter|area".</summary>
    private void OnLanguageChange(string language) =>
        TextName.Value = string.Join('\n', _area.AreaName.Split('|').Take(2).Select(LocalizationUtils.GetLocalizedText));

    private async Task ShowLock(UIImage image, bool isOpen) =>
        image.Sprite = await LoadAssetAsync<Sprite>(isOpen ? UnlockTexture : LockTexture);

    private void SetMaterialRecursive(Material? material)
    {
        var images = new List<Image>();
        Object.GetComponentsInChildren(images);
        images.ForEach(image => image.Material = material);
    }
}
