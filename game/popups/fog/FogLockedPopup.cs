/*
 * Draws a sign for a closed area from two conditions, the scene's level and an unlocked islander.
 * OnOpen stores the area, listens for language changes, draws the sign through UpdateView and then
 * starts a looped timer that runs KeepClear. Level and islander events call UpdateView again,
 * which asks the modules for the current state. KeepClear measures how far the sign reaches out of
 * the rectangle without buttons and sets the transparency of the whole group.
 */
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

    /// <summary>The part of the screen without buttons.</summary>
    private static readonly Rect _buttonFree = new(104, 100, ScreenSize.Width - 104 - 150, ScreenSize.Height - 100 - 80);

    /// <summary>A sign that lies this far under the buttons cannot be seen.</summary>
    private const float FadeWidth = 30;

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

    [Component("/")]
    public CanvasGroup Group = null!;

    [Component("ImageCivilization")]
    public RectTransform ImageCivilization = null!;

    private readonly NpcModule _npcModule = GetModule<NpcModule>();
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private Area _area = null!;

    [Event(EventIdDef.SceneLevelChange)]
    public Task OnSceneLevelChange(IEvent e) => UpdateView();

    /// <summary>
    /// Only triggers a redraw: UpdateView looks up the area's own islander, so it does not matter
    /// which one has come.
    /// </summary>
    [Event(EventIdDef.NpcAdd)]
    public Task OnNpcAdd(IEvent e) => UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        // Set before the language handler is attached, because that handler reads the area's name.
        _area = (Area)context!;
        // Paired with the removal in OnClose. A handler left behind would keep the closed popup
        // referenced and go on writing to its text.
        GameApp.Instance().GetLocalization().OnLocalize += OnLanguageChange;
        await UpdateView();
        // The timer has no completion callback and serves only for its updates: the sign's place
        // on the screen depends on the camera, so the fading has to be worked out again and again.
        AttachTimer(1, null, onUpdate: _ => KeepClear(), isLooped: true);
        return true;
    }

    protected override bool OnClose()
    {
        GameApp.Instance().GetLocalization().OnLocalize -= OnLanguageChange;
        return base.OnClose();
    }

    /// <summary>Fades the sign where the buttons at the edges of the screen would cut it off.</summary>
    private void KeepClear()
    {
        if (GameApp.Instance().SceneCamera is not { } camera)
            return;
        float covered = Math.Max(Covered(ImageCivilization, camera), Covered(ImageLevelLock.Object.Rect!, camera));
        // A hidden islander lock is left out, or it would fade a sign whose visible parts are
        // clear of the buttons.
        if (ImageNpcLock.Object.Active)
            covered = Math.Max(covered, Covered(ImageNpcLock.Object.Rect!, camera));
        // With the sign clear of the buttons, covered is 0 or less and the clamp gives full
        // opacity; 15 gives 0.5, and 30 or more gives 0.
        Group.Alpha = Math.Clamp(1 - covered / FadeWidth, 0, 1);
    }

    /// <summary>How far a part of the sign lies under the buttons.</summary>
    private static float Covered(RectTransform part, Camera camera)
    {
        // Goes from the part's own space through the world to the screen, because the limits it is
        // compared with are in screen units.
        var area = part.Rect.Around(part.World).Around(camera.ToScreen);
        // Takes the largest overhang of the four sides. A left edge at 94 against the limit of 104
        // gives 10 if no other side reaches further out; a part wholly inside gives a negative
        // number.
        return Math.Max(
            Math.Max(_buttonFree.Left - area.Left, area.Right - _buttonFree.Right),
            Math.Max(_buttonFree.Bottom - area.Bottom, area.Top - _buttonFree.Top)
        );
    }

    /// <summary>Ticks the conditions that are met. When both are, the whole popup turns grey.</summary>
    private async Task UpdateView()
    {
        TextLevel.Value = $"{_area.LevelLimit}";
        // The handler ignores its argument, so any text will do to draw the name here.
        OnLanguageChange("");
        bool hasLevel = _sceneModule.CurrentLevel >= _area.LevelLimit;
        ImageLevelCheck.Active = hasLevel;
        await ShowLock(ImageLevelLock, hasLevel);
        ImageNpcLock.Object.Active = _area.UnlockNpc > 0;
        // Without an islander only the level lock is shown, and the material is left as it is.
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

    /// <summary>
    /// Collects the images from the hierarchy, so one added to the prefab is coloured without a
    /// field of its own here.
    /// </summary>
    private void SetMaterialRecursive(Material? material)
    {
        var images = new List<Image>();
        Object.GetComponentsInChildren(images);
        images.ForEach(image => image.Material = material);
    }
}
