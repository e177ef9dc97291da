using System.Text.Json;
using Game.Common;
using Game.Config;
using GameEngine;
using Hotfix.Engine.Localize;
using Ostrel.Core.Events;
using Ostrel.Core.Localize;
using Ostrel.Core.Singletons;

namespace Game;

/// <summary>The application shell: what the game logic finds ready when it starts.</summary>
public sealed class GameApp : Singleton<GameApp>
{
    public const string ConfigsPath = "Assets/Bundles/Data/Configs";

    private readonly EventDispatcher _dispatcher = new();
    private GameConfig _config = new();
    private IConfigReader? _configReader;
    private Localize? _localization;

    public Camera? UICamera { get; set; }
    public Camera? SceneCamera { get; set; }

    public GameConfig GetGameConfig() => _config;
    public IEventDispatcher GetEventDispatcher() => _dispatcher;
    public IConfigReader GetConfigReader() => _configReader!;
    public ILocalization GetLocalization() => _localization!;

    public void LoadAndParseConfig(string configText) => _config = JsonSerializer.Deserialize<GameConfig>(configText) ?? new();

    public void Initialize()
    {
        var initializer = new ConfigReaderInitializer();
        initializer.Create(new ConfigDataReader(), ConfigsPath);
        initializer.LoadAllConfigs();
        _configReader = initializer.GetReader();
        _localization = new(_configReader) { LanguageCode = LanguageDef.GetLanguage() };
    }

    protected override void OnCreate() => _dispatcher.Create();

    protected override void OnDestroy()
    {
        _dispatcher.Destroy();
        base.OnDestroy();
    }
}
