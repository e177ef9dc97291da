using GameEngine;
using Hotfix.Engine.Entity;
using Hotfix.Engine.State;
using Hotfix.Game.Ad;
using Hotfix.Game.Sdk;

namespace Hotfix.Engine;

/// <summary>
/// The root of the game logic. It creates, activates and destroys the nine managers in fixed orders. All other code runs between the
/// start and the shutdown, so the getters are declared as never null, but outside of that time they do return null.
/// </summary>
public sealed class HotfixApp : Singleton<HotfixApp>, IGame
{
    private UIManager? _uiManager;
    private EntityManager? _entityManager;
    private ModuleManager? _moduleManager;
    private NetworkManager? _networkManager;
    private ResourceManager? _resourceManager;
    private GameStateManager? _gameStateManager;
    private AudioManager? _audioManager;
    private SdkManager? _sdkManager;
    private RewardedAdManager? _adManager;

    public IUIManager GetUIManager() => _uiManager!;

    public IResourceManager GetResourceManager() => _resourceManager!;

    public INetworkManager GetNetworkManager() => _networkManager!;

    public IModuleManager GetModuleManager() => _moduleManager!;

    public IEntityManager GetEntityManager() => _entityManager!;

    public IGameStateManager GetGameStateManager() => _gameStateManager!;

    public IAudioManager GetAudioManager() => _audioManager!;

    public ISdkManager GetSdkManager() => _sdkManager!;

    public IAdManager GetAdManager() => _adManager!;

    /// <inheritdoc cref="IModuleManager.GetModule{T}"/>
    public static T GetModule<T>()
        where T : ModuleBase => Instance().GetModuleManager().GetModule<T>();

    public async Task Start()
    {
        InitManagers();
        await ActivateManagers();
        Logger.Info(LogTagDef.Game, "Init managers success, Game start");
    }

    protected override void OnCreate() { }

    /// <summary>
    /// Keeps the singleton instance, so that a call of Instance during the shutdown does not create a second application.
    /// </summary>
    protected override void OnDestroy()
    {
        Destroy(ref _gameStateManager);
        Destroy(ref _uiManager);
        Destroy(ref _moduleManager);
        Destroy(ref _entityManager);
        Destroy(ref _resourceManager);
        Destroy(ref _networkManager);
        Destroy(ref _audioManager);
        Destroy(ref _sdkManager);
        Destroy(ref _adManager);
    }

    private void InitManagers()
    {
        _networkManager = Create(new NetworkManager());
        _resourceManager = Create(new ResourceManager());
        _gameStateManager = Create(new GameStateManager());
        _entityManager = Create(new EntityManager());
        _moduleManager = Create(new ModuleManager());
        _uiManager = Create(new UIManager());
        _audioManager = Create(new AudioManager());
        _sdkManager = Create(new SdkManager());
        _adManager = Create(new RewardedAdManager());
    }

    /// <summary>The UI and audio managers come before the modules, which use both while they start.</summary>
    private async Task ActivateManagers()
    {
        await _networkManager!.Activate();
        await _resourceManager!.Activate();
        await _gameStateManager!.Activate();
        await _entityManager!.Activate();
        await _uiManager!.Activate();
        await _audioManager!.Activate();
        await _moduleManager!.Activate();
        await _sdkManager!.Activate();
        await _adManager!.Activate();
    }

    private T Create<T>(T manager)
        where T : IClientManager
    {
        manager.Create(this);
        return manager;
    }

    /// <summary>One manager that fails must not keep the others from closing what they opened.</summary>
    private static void Destroy<T>(ref T? manager)
        where T : class, IClientManager
    {
        if (manager != null)
            Guard.Run(manager, static m => m.Destroy());
        manager = null;
    }
}
