/*
 * Builds the UI root, registers its canvases by level name, and switches between layers, one
 * active at a time. Activate loads the root and starts creating the permanent panels without
 * waiting for them, so the methods that show or hide these panels must cope with their absence.
 * Panels find their parents through the canvas table, which therefore has to be filled before they
 * are created. Deactivate cancels pending creation, then recycles the permanent panels and
 * destroys the root.
 */
using GameEngine;
using Hotfix.Game.UI.Common.Permanent;

namespace Hotfix.Engine.Views;

public sealed class UIManager : ClientManager, IUIManager
{
    public const string RootUIPrefabPath = "Game/Prefabs/UIRoot";

    private static readonly string[] _levels =
    [
        UILevel.Cache,
        UILevel.Layer,
        UILevel.Window,
        UILevel.Dialog,
        UILevel.Guide,
        UILevel.Notification,
        UILevel.Loading,
    ];
    private static readonly Type[] _permanentPanelTypes =
    [
        typeof(LoadingPanel),
        typeof(WaitingPanel),
        typeof(NotificationPanel),
        typeof(NotificationGoodsTipPanel),
    ];

    private readonly Dictionary<string, RectTransform> _canvases = [];
    /// <summary>
    /// Holds the layers marked to be kept alive; the others are recycled when they are left.
    /// </summary>
    private readonly Dictionary<Type, UILayer> _layers = [];
    private readonly Dictionary<Type, IUIPanel> _permanentPanels = [];
    private CancellationTokenSource _destroyed = new();
    private SceneObject? _root;
    private UILayer? _activeLayer;
    /// <summary>
    /// Zero means that no listener was added, as when the root template is absent.
    /// </summary>
    private uint _languageMissHandle;
    private bool _waitingEnabled = true;

    /// <summary>Without the UI root template, as in tests of the rules, the game runs without a screen.</summary>
    public override Task Activate()
    {
        // A cancelled source cannot be used again, so each activation after Deactivate needs a new
        // one.
        _destroyed = new();
        if (!GameLoop.Current.Assets.Contains(RootUIPrefabPath))
        {
            Logger.Warning(LogTagDef.UI, "Load UIRoot({0}) failed", RootUIPrefabPath);
            return Task.CompletedTask;
        }
        LoadRoot();
        CreatePermanentPanels().Forget();
        _languageMissHandle = GameEvents.Dispatcher.AddEventListener(
            e => AddTextNotification(e.GetContext() as string ?? ""),
            (int)SysEventIdDef.LanguageMiss
        );
        return Task.CompletedTask;
    }

    public override Task Deactivate()
    {
        // Cancelled before the panels are recycled, so that creation still under way is told to
        // stop.
        _destroyed.Cancel();
        if (_languageMissHandle != 0)
            GameEvents.Dispatcher.RemoveEventListener(_languageMissHandle);
        foreach (var panel in _permanentPanels.Values)
            panel.Recycle();
        _permanentPanels.Clear();
        _canvases.Clear();
        if (_root != null)
            _root.Destroy();
        return Task.CompletedTask;
    }

    public async Task<bool> ChangeLayer(Type layerType, object? context = null)
    {
        // The old layer is left before the new one is ready, so the in-layer count reads 0 while
        // the new one loads.
        LeaveLayer();
        // A kept layer is shown again as it is; the context goes to newly created layers and is
        // not used here.
        if (!_layers.TryGetValue(layerType, out var layer))
        {
            // A type that is not a layer is turned down before a view is made from it.
            layer = typeof(UILayer).IsAssignableFrom(layerType)
                ? await View.CreateTopView(layerType, _destroyed.Token, context) as UILayer
                : null;
            if (layer == null)
            {
                Logger.Warning(LogTagDef.UI, "Create layer {0} failed", layerType);
                return false;
            }
            if (IsKeptAlive(layer))
                _layers[layerType] = layer;
        }
        _activeLayer = layer;
        layer.SetVisible(true);
        return true;
    }

    public int GetInLayerUICount() => _activeLayer?.GetInLayerUICount() ?? 0;

    public RectTransform? GetCanvasByViewLevel(string uiLevel) => _canvases.GetValueOrDefault(uiLevel);

    public void AddCanvas(string uiLevel, RectTransform canvas) => _canvases[uiLevel] = canvas;

    public void RemoveCanvas(string uiLevel) => _canvases.Remove(uiLevel);

    public void ShowLoadingPanel(bool isLogin = true)
    {
        GetPermanentPanel<LoadingPanel>()?.SetIsLogin(isLogin); // the panel reads the flag in OnShow
        ShowPermanentPanel<LoadingPanel>();
    }

    public void HideLoadingPanel() => HidePermanentPanel<LoadingPanel>();

    /// <summary>
    /// This sets the flag alone: a waiting panel already on screen stays there until
    /// HideWaitingPanel, which ignores the flag.
    /// </summary>
    public void SetWaitingEnable(bool enable) => _waitingEnabled = enable;

    public bool IsWaiting => GetPermanentPanel<WaitingPanel>()?.IsVisible() == true;

    public void ShowWaitingPanel()
    {
        if (_waitingEnabled)
            ShowPermanentPanel<WaitingPanel>();
    }

    public void HideWaitingPanel() => HidePermanentPanel<WaitingPanel>();

    /// <summary>
    /// The text is dropped with a warning while the panel does not exist yet.
    /// </summary>
    public void AddTextNotification(string text) => ShowNotificationPanel<NotificationPanel>()?.AddTextNotification(text);

    public void AddTextNotificationId(string textId) => AddTextNotification(LocalizationUtils.GetLocalizedText(textId));

    public void AddTextNotificationId(string textId, params object[] args) =>
        AddTextNotification(LocalizationUtils.GetLocalizedText(textId, args));

    /// <summary>
    /// Without the panel the caller gets a completed task, so awaiting a tip cannot hang during the
    /// start.
    /// </summary>
    public Task AddNotification(NotificationContext context) =>
        ShowNotificationPanel<NotificationGoodsTipPanel>()?.AddNotification(context) ?? Task.CompletedTask;

    private void LoadRoot()
    {
        _root = GameLoop.Current.Assets.Load<Prefab>(RootUIPrefabPath).Get<Prefab>()!.Create();
        _root.SurvivesSceneChanges = true;
        GameApp.Instance().UICamera = _root.Find("UICamera2D")?.GetComponent<Camera>();
        // A level named X is looked for at UIRoot2D/UIX. One that is missing is skipped, and
        // GetCanvasByViewLevel then returns null for it.
        foreach (string level in _levels)
            if (_root.Find($"UIRoot2D/UI{level}")?.Rect is { } canvas)
                AddCanvas(level, canvas);
        // Hidden panels are parented to this canvas. Its being inactive is what takes them off the
        // screen, as their own active flags stay on.
        if (GetCanvasByViewLevel(UILevel.Cache) is { } cache)
            cache.Object.Active = false;
    }

    private async Task CreatePermanentPanels()
    {
        // Panels are created one after another and registered once hidden, so a look-up cannot
        // return one that is still loading. A panel that fails to be created is left out, and the
        // loop goes on.
        foreach (var type in _permanentPanelTypes)
            if (await View.CreateTopView(type, _destroyed.Token) is UIPanel panel)
            {
                panel.SetVisible(false);
                _permanentPanels[type] = panel;
            }
    }

    private void LeaveLayer()
    {
        if (_activeLayer is not { } layer)
            return;
        // Cleared before hiding, so that code run by the hiding or recycling sees no active layer.
        _activeLayer = null;
        layer.SetVisible(false);
        if (!IsKeptAlive(layer))
            layer.Recycle();
    }

    /// <summary>
    /// A layer without the view attribute counts as not kept alive.
    /// </summary>
    private static bool IsKeptAlive(UILayer layer) => layer.GetViewAttribute() is { } place && place.GetKeepAlive();

    /// <summary>Returns null until the panel has been created, shortly after the start.</summary>
    private T? GetPermanentPanel<T>()
        where T : UIPanel => _permanentPanels.GetValueOrDefault(typeof(T)) as T;

    private T? ShowPermanentPanel<T>()
        where T : UIPanel
    {
        var panel = GetPermanentPanel<T>();
        // Tests for a missing entry; == would also be true for a panel whose object has been
        // destroyed.
        if (panel is null)
            Logger.Debug(LogTagDef.UI, $"ShowPermanentPanel No panel {typeof(T)}");
        else
            panel.SetVisible(true);
        return panel;
    }

    private void HidePermanentPanel<T>()
        where T : UIPanel
    {
        if (GetPermanentPanel<T>() is { } panel)
            panel.SetVisible(false);
        else
            Logger.Debug(LogTagDef.UI, $"HidePermanentPanel No panel {typeof(T)}");
    }

    private T? ShowNotificationPanel<T>()
        where T : UIPanel
    {
        if (GetPermanentPanel<T>() is not null)
            return ShowPermanentPanel<T>();
        Logger.Warning(LogTagDef.UI, "No notification panel");
        return null;
    }
}
