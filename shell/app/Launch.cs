/*
 * Runs the program's start as one asynchronous sequence and undoes it at the end. Start hands
 * StartGame to FailedStart.Watch; StartGame reads the configuration, chooses the server, sets up
 * logging, console and crash reports, loads the tables, initializes GameApp, and enters the game
 * logic after an optional click on "Continue". Later steps use what earlier ones produced, so
 * their order matters. OnQuit works backwards from the logic to the shell and the log, and copes
 * with a start that stopped halfway.
 */
using Game.Constant;
using Game.Development;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Game;

/// <summary>Starts the shell and the game logic, forwards focus changes and quit requests, and shuts both down.</summary>
public sealed class Launch : StartObject, IStarted
{
    [Field]
    private SceneObject _consoleObj = null!;

    /// <summary>When the scene has this waiting screen active, the game logic starts only after a click on its child "Continue".</summary>
    [Field]
    private SceneObject _waitRoot = null!;
    /// <summary>
    /// Completed by the click on "Continue"; StartGame awaits its task.
    /// </summary>
    private readonly TaskCompletionSource _continued = new();
    private ErrorReports? _errorReports;
    private GameLogic? _logic;

    /// <summary>False once the game logic runs or waits for the click on "Continue". It stays true when the start fails.</summary>
    public bool IsStarting { get; private set; } = true;

    public void OnClickContinue()
    {
        _waitRoot.Active = false;
        // Unlike SetResult, this does not throw when a second click arrives.
        _continued.TrySetResult();
    }

    void IStarted.Start()
    {
        // Focus changes and quit requests must still reach this object after the first scene is
        // gone.
        Object.SurvivesSceneChanges = true;
        FailedStart.Watch(StartGame());
    }

    protected override void OnFocusChanged(bool focused) =>
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.GameFocusChange, focused);

    /// <summary>Also works after a failed start: it closes whatever was opened.</summary>
    protected override void OnQuit()
    {
        // The vote needs the event dispatcher, which is destroyed below.
        GameLoop.Current.Application.MayQuit = null;
        // Null when the start ended before Enter; the logic then has nothing to close. It quits
        // before GameApp is destroyed, so it can still use the shell's services.
        if (_logic != null)
            Guard.Run(_logic.OnApplicationQuit);
        Guard.Run(GameApp.Instance().Destroy);
        _errorReports?.Dispose();
        EngineLogSink.Close();
        EngineLog.Message("Application Quited.");
    }

    protected override void OnDestroyed() => _errorReports?.Dispose();

    private async Task StartGame()
    {
        var app = GameApp.Instance();
        var (configText, settingText) = ReadAssets();
        app.LoadAndParseConfig(configText, settingText);
        var (config, settings) = (app.GetGameConfig(), app.GetGameSettings());
        // Fills an empty config.platformUrl with the built-in server's address, so it must precede
        // any reader of that address.
        await GameProgram.Current.ChooseServer(config);
        // Must come before InitCrashReporter, which reports EngineVersion; that would still be
        // 0.0.0.
        app.LoadLocalManifest();
        InitLogger(config, settings);
        InitConsole(config, settings);
        InitGameSetting(settings);
        InitCrashReporter(app, config);
        // A release of 0 selects "development", 1 or more "production". The error notifier and the
        // crash reporter's debug mode use the same limit.
        await app.Services.Cloud.Start(config.release > 0 ? "production" : "development");
        // Loading on a worker keeps the slow tables off this thread; Initialize then finds the
        // reader present and does not load again.
        await GameLoop.Current.Background.Run(app.LoadConfigs);
        app.Initialize();
        IsStarting = false;
        await WaitForContinue();
        Enter(settings.useScriptHost ? ScriptHostManager.LoadScriptHost() : GameProgram.Current.Logic);
        // Set last, so no vote is asked for while the game is still starting.
        GameLoop.Current.Application.MayQuit = OnApplicationWantsToQuit;
    }

    private void Enter(GameLogic logic)
    {
        // Templates must resolve their components in the assembly that is running.
        ComponentRegistry.Add(logic.Start.Method.Module.Assembly);
        // Set before Start, so that OnQuit calls OnApplicationQuit even if Start throws.
        _logic = logic;
        logic.Start();
    }

    private Task WaitForContinue()
    {
        // Without an active waiting screen the completed task lets StartGame go straight on.
        if (!_waitRoot.Active)
            return Task.CompletedTask;
        _waitRoot.Find("Continue")!.GetComponent<Button>()!.Clicked.Add(OnClickContinue);
        return _continued.Task;
    }

    private void InitConsole(GameConfig config, GameSettings settings)
    {
        var console = _consoleObj.GetComponentInChildren<Development.Console>()!;
        (console.GameConfig, console.GameSettings) = (config, settings);
        _consoleObj.GetComponent<GestureMonitor>()!.TouchQuadrantRequired = settings.touchQuadrantRequired;
        _consoleObj.GetComponent<ErrorNotifier>()!.EnableNotifier = config.release < 1;
    }

    private static void InitGameSetting(GameSettings settings)
    {
        var window = GameLoop.Current.Services.Window;
        window.TargetFrameRate = settings.frameRate;
        window.KeepsScreenAwake = true;
    }

    private void InitCrashReporter(GameApp app, GameConfig config)
    {
        if (config.crashReportAppId.Length == 0)
            return;
        var (reporter, device) = (app.Services.CrashReporter, GameLoop.Current.Device);
        reporter.Start(config.crashReportAppId, debug: config.release < 1);
        _errorReports = new(reporter);
        reporter.Describe(device.HashedId, device.Model, app.EngineVersion, config.channel);
    }

    private static bool OnApplicationWantsToQuit()
    {
        EngineLog.Message("Application wants to quit, voting.");
        // The listeners of GameWantsToQuit decide; their joint result is returned unchanged as the
        // answer to the quit request.
        bool result = GameApp.Instance().GetEventDispatcher().DispatchVote((int)SysEventIdDef.GameWantsToQuit);
        EngineLog.Message($"Application wants to quit, vote result: {result}");
        return result;
    }
}
