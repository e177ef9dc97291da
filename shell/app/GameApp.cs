/*
 * Holds the configuration, versions, event dispatcher and services that the rest of the program
 * fetches through the singleton. Launch.StartGame fills it in a fixed order: LoadAndParseConfig,
 * LoadLocalManifest, LoadConfigs on a background thread, then Initialize, which builds the
 * services from the loaded tables and from Services. A replacement for Services therefore has to
 * be set before Initialize. The getters for the tables, log, texts, notifications and reviews
 * return null until those steps have run, although their types do not say so.
 */
using Game.Common;
using Game.Config;
using Game.Core.EventLog;
using Game.IAP;
using GameEngine;
using Hotfix.Engine.Localize;
using Hotfix.Engine.Review;
using Ostrel.Core.Events;
using Ostrel.Core.Localize;
using Ostrel.Core.Singletons;
using Ostrel.UI;
using Platform;
using XlsxConvert.Auto.PayConf;

namespace Game;

/// <summary>The application shell: the configuration and services that exist before the game logic starts.</summary>
public sealed class GameApp : Singleton<GameApp>
{
    public const string ConfigsPath = "Assets/Bundles/Data/Configs";
    public const string VersionFilename = "Game/GameVersion.json";

    private readonly Manifest _localManifest = new();
    private readonly EventDispatcher _dispatcher = new();
    private GameConfig _config = new();
    private GameSettings _settings = new();
    private IEventLogController? _eventLogController;
    private IConfigReader? _configReader;
    private Localize? _localization;
    private NotificationController? _notificationController;
    private IReviewController? _reviewController;
    private IAPController? _iapController;

    /// <summary>
    /// Reads GameLoop.Current, so the game loop must exist first. ScreenChoice already has its
    /// value here, because property initializers run before the constructor's body.
    /// </summary>
    public GameApp() => Services = new(ScreenChoice, GameLoop.Current.Services.UserFolder);

    public ScreenChoice ScreenChoice { get; } = new();

    /// <summary>A host or a test may replace the services before the game starts.</summary>
    public OutsideServices Services { get; set; }

    public Camera? UICamera { get; set; }
    public Camera? SceneCamera { get; set; }

    public string EngineVersion => _localManifest.EngineVersion.ToString();
    public string AssetsVersion => _localManifest.AssetsVersion.ToString();

    public GameConfig GetGameConfig() => _config;

    public GameSettings GetGameSettings() => _settings;

    public IEventDispatcher GetEventDispatcher() => _dispatcher;

    public IEventLogController GetEventLogController() => _eventLogController!;

    public IConfigReader GetConfigReader() => _configReader!;

    public ILocalization GetLocalization() => _localization!;

    public INotificationController GetNotificationController() => _notificationController!;

    public IReviewController GetReviewController() => _reviewController!;

    /// <summary>The first call starts the store, with all products of the pay table.</summary>
    public IIAPController GetIAPController()
    {
        // Initialize makes the first call, so later callers get the stored controller. A first
        // call needs the tables to be loaded, since the products are read through _configReader.
        if (_iapController != null)
            return _iapController;
        var products = new List<(string, ProductKind)>();
        // The table's number is cast straight to ProductKind, so the two numberings must agree.
        _configReader!.TraverseAllRecord<PayConf_Pay_Record>(row => products.Add((row.ProductId, (ProductKind)row.ProductType)));
        _iapController = new(Services.Store);
        _iapController.Create(products);
        return _iapController;
    }

    /// <summary>
    /// Both texts are parsed before either field is assigned, so when one parse throws, the old
    /// pair stays.
    /// </summary>
    public void LoadAndParseConfig(string configText, string settingText) =>
        (_config, _settings) = (JsonFile.Parse<GameConfig>(configText), JsonFile.Parse<GameSettings>(settingText));

    public void LoadLocalManifest() => _localManifest.ParseVersion(VersionFilename);

    /// <summary>Loads all tables. This is slow, so it may run on a worker thread before <see cref="Initialize"/>.</summary>
    public void LoadConfigs()
    {
        var initializer = new ConfigReaderInitializer();
        initializer.Create(new ConfigDataReader(), ConfigsPath);
        initializer.LoadAllConfigs();
        // Assigned last, so if the first load throws, the reader stays null and Initialize tries
        // again.
        _configReader = initializer.GetReader();
    }

    /// <summary>Creates the services. Each may depend on those created before it.</summary>
    public void Initialize()
    {
        _eventLogController = new EventLogController(Services.Analytics);
        if (_configReader == null)
            LoadConfigs();
        _localization = new(_configReader!) { LanguageCode = LanguageDef.GetLanguage() };
        UICustomSetting.Localization = _localization;
        _notificationController = new(Services.Notifications, _dispatcher);
        _notificationController.Create();
        _reviewController = new ReviewController(Services.Review);
        // Called for its side effect: it starts the store now instead of at the first purchase.
        GetIAPController();
    }

    /// <summary>
    /// Works only after Initialize. It changes the running language but does not store the choice
    /// in the preferences.
    /// </summary>
    public void ChangeLanguage(LanguageType language) => _localization!.LanguageCode = language;

    protected override void OnCreate() => _dispatcher.Create();

    protected override void OnDestroy()
    {
        // The null checks let a shell be destroyed whose start failed before Initialize.
        _iapController?.Destroy();
        _dispatcher.Destroy();
        _notificationController?.Destroy();
        // This static reference would otherwise keep the texts of the destroyed shell in use.
        UICustomSetting.Localization = null;
        base.OnDestroy();
    }
}
