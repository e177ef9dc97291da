using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.GM;

namespace Hotfix.Game.UI.Home;

/// <summary>The interface layer over an island: the island's home page and, above it, the icons that fly to the counters.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/HomeLayer.prefab")]
[UIView(UILevel.Layer, fullScreen: true)]
public sealed partial class HomeLayer : UILayer
{
    private const int ViewPreloadCount = 10;

    [Component("SafeArea")]
    public RectTransform SafeArea = null!;

    [Component("SafeArea/HomePageContainer")]
    public Transform HomePageContainer = null!;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    [GameObject("SafeArea/GuideHelpMask")]
    public SceneObject GuideHelpMask = null!;

    [GameObject("SafeArea/ButtonGM")]
    public SceneObject ButtonGM = null!;

    /// <summary>The pool of idle fly items; the one that has been idle longest is reused first.</summary>
    private readonly Queue<ResourcesFlyItem> _resourcesAddFlyItems = new();
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private HomePage _homePage = null!;

    [ComponentEvent("SafeArea/ButtonGM", ViewEventType.ButtonClick)]
    public async Task OnGMClick()
    {
        if (await CreateTopView<GMWindow>(GetDestroyCancellationToken()) is not { } window)
            return;
        await window.WaitForRecycle(GetDestroyCancellationToken());
        Logger.Warning(LogTagDef.View, "GM window close {0}", window == null);
    }

    /// <summary>Blocks all taps while a lesson is being prepared.</summary>
    [Event(EventIdDef.SetGuideHelpMask)]
    public void OnSetGuideHelpMask(IEvent e) => GuideHelpMask.Active = e.TryGetContext(out bool isOn) && isOn;

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        ButtonGM.Active = GameApp.Instance().GetGameConfig().release == 0;
        GuideHelpMask.Active = false;
        if (await CreateHomePage() is not { } page)
            return false;
        _homePage = page;
        await CreateEffects();
        return true;
    }

    protected override bool OnClose()
    {
        base.OnClose();
        RecycleEffects();
        if (_homePage != null)
            _homePage.Recycle();
        return true;
    }

    private async Task<HomePage?> CreateHomePage() =>
        _sceneModule.CurrentSceneId switch
        {
            SceneDef.MysterySceneId => await CreateSubView<MysteryHomePage>(HomePageContainer),
            var sceneId when SceneDef.IsActivityScene(sceneId) => await CreateSubView<ActivityHomePage>(HomePageContainer),
            _ => await CreateSubView<MainHomePage>(HomePageContainer),
        };

    private async Task CreateEffects()
    {
        LoadAsset<Prefab>(RawFlyItem.AssetPath); // preloaded, so that the first collected item flies without delay
        while (_resourcesAddFlyItems.Count < ViewPreloadCount && await CreateSubView<ResourcesFlyItem>(SafeArea) is { } item)
            _resourcesAddFlyItems.Enqueue(item);
    }

    private void RecycleEffects()
    {
        foreach (var item in _resourcesAddFlyItems)
            item.Recycle();
        _resourcesAddFlyItems.Clear();
    }
}
