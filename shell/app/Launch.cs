using Game.Common;
using Game.Constant;
using Game.Development;
using Game.Hotfix;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Game;

/// <summary>Starts the game, tells it what the desktop wants of it, and ends it.</summary>
public sealed class Launch : StartObject, IStarted
{
    [Field]
    private ErrorNotifier _notifier = null!;
    private GameLogic? _logic;

    void IStarted.Start()
    {
        Object.SurvivesSceneChanges = true;
        if (TryReadAssets(out var config, out var settings))
            StartGame(config, settings).Forget();
    }

    protected override void OnFocusChanged(bool focused) =>
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)SysEventIdDef.GameFocusChange, focused);

    /// <summary>Whatever the start came to, all that it opened is closed.</summary>
    protected override void OnQuit()
    {
        GameLoop.Current.Application.MayQuit = null;
        if (_logic != null)
            Guard.Run(_logic.OnApplicationQuit);
        Guard.Run(GameApp.Instance().Destroy);
        EngineLogSink.Close();
        EngineLog.Message("Application Quited.");
    }

    private async Task StartGame(string configText, string settingText)
    {
        var app = GameApp.Instance();
        try
        {
            app.LoadAndParseConfig(configText, settingText);
            var (config, settings) = (app.GetGameConfig(), app.GetGameSettings());
            await GameProgram.Current.ChooseServer(config);
            app.LoadLocalManifest();
            OpenLog(config, settings);
            _notifier.Enabled = config.release < 1;
            GameLoop.Current.Services.Window.TargetFrameRate = settings.frameRate;
            InitCrashReporter(app, config);
            await app.Services.Cloud.Start(config.release > 0 ? "production" : "development");
            await GameLoop.Current.Background.Run(app.LoadConfigs);
            app.Initialize();
            Enter(settings.useScriptHost ? ScriptHostManager.Load() : GameProgram.Current.Logic);
            GameLoop.Current.Application.MayQuit = OnApplicationWantsToQuit;
        }
        catch (Exception exception)
        {
            // An empty window would help nobody.
            Logger.Error(LogTagDef.Game, "The game could not start: {0}", exception);
            var localize = Hotfix.Hotfix.Localize;
            SinglePanel<MessageDialog>
                .Open(
                    new MessageDialog.MessageContext(
                        localize.GetText("ID_200005"),
                        localize.GetText("ID_HOTFIX_CONFIRM_TEXT_QUIT"),
                        ApplicationUtils.Quit
                    )
                )
                .Forget();
        }
    }

    private void Enter(GameLogic logic)
    {
        // Templates name the components of the module that runs.
        ComponentRegistry.Add(logic.Start.Method.Module.Assembly);
        _logic = logic;
        logic.Start();
    }

    private static void InitCrashReporter(GameApp app, GameConfig config)
    {
        if (config.crashReportAppId.Length == 0)
            return;
        app.Services.CrashReporter.Start(config.crashReportAppId, debug: config.release < 1);
    }

    private static bool OnApplicationWantsToQuit()
    {
        EngineLog.Message("Application wants to quit, voting.");
        bool result = GameApp.Instance().GetEventDispatcher().DispatchVote((int)SysEventIdDef.GameWantsToQuit);
        EngineLog.Message($"Application wants to quit, vote result: {result}");
        return result;
    }
}
