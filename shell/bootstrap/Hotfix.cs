using Game.Common;
using GameEngine;
using Ostrel.Core.Localize;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Hotfix;

/// <summary>Starts the program: splash, check of the version, and the game's own scene.</summary>
public sealed class Hotfix : StartObject, IStarted
{
    public static readonly LogTag LogTag = new("Hotfix");

    [Field]
    private SceneObject _uiRoot = null!;

    [Field]
    private SceneObject _night = null!;
    private GameConfig? _config;

    /// <summary>The panels of this scene lie below it.</summary>
    public static Transform? UiRoot { get; private set; }

    /// <summary>The few texts that are needed before the tables are there.</summary>
    public static ILocalization Localize { get; private set; } = null!;

    void IStarted.Start()
    {
        if (_config != null)
            StartGame(_config).Forget();
    }

    protected override void OnAwake()
    {
        UiRoot = _uiRoot.Transform;
        if (!TryReadAssets(out var config, out var settings))
            return;
        _config = GameConfig.Parse(config);
        OpenLog(_config, GameSettings.Parse(settings));
        var localization = new Localization();
        localization.Create(new LocalizationReader());
        localization.Language = LanguageDef.GetLanguagePhrase();
        UICustomSetting.Localization = Localize = localization;
        LanguageDef.ChooseLetters(LanguageDef.GetLanguage());
    }

    protected override void OnQuit() => EngineLogSink.Close();

    protected override void OnDestroyed() => SinglePanel.DestroyAll();

    private async Task StartGame(GameConfig config)
    {
        var installed = new Manifest();
        installed.Load(GameApp.VersionFilename);
        VersionsInitializer.InitVersions(config.cdnUrl, installed);
        var server = GameProgram.Current.ChooseServer(config);
        PreparePictures().Forget();
        if (await SinglePanel<SplashWindow>.Open() is { } splash)
            await splash.Play();
        if (await SinglePanel<HotfixWindow>.Open() is not { } window)
            return;
        await GameApp.Instance().Services.Tracking.Ask();
        window.SetVersion(installed.EngineVersion, installed.AssetsVersion);
        if (await server is { NoticeTextId: { } notice } start && !await Tell(notice, goesOn: start.Address.Length > 0))
            return;
        if (!await new Updater(config, installed).CheckAndUpdate())
            return;
        Logger.Info(LogTag, "Update finished!");
        Logger.Info(LogTag, "Game starting up ...");
        await LoadGameScene();
        await Wait.Seconds(1, DestroyToken);
        bool hasFailed = SinglePanel<MessageDialog>.GetPanel() != null;
        if (hasFailed)
            return;
        _night.Active = false;
        await window.FadeOutAndClose();
        Logger.Info(LogTag, "Hotfix scene unload.");
        GameLoop.Current.Scenes.Unload(Object.Scene!);
    }

    /// <summary>Ends when the player has read it. Where the game cannot go on, the button quits.</summary>
    private static async Task<bool> Tell(string textId, bool goesOn)
    {
        var read = new TaskCompletionSource();
        var dialog = await SinglePanel<MessageDialog>.Open(
            goesOn
                ? new MessageDialog.MessageContext(Localize.GetText(textId), Callback: read.SetResult)
                : new(Localize.GetText(textId), Localize.GetText("ID_HOTFIX_CONFIRM_TEXT_QUIT"), ApplicationUtils.Quit)
        );
        if (!goesOn || dialog == null)
            return goesOn;
        await read.Task;
        await Wait.NextFrame(); // the dialog closes itself after its callback
        dialog.Destroy();
        return true;
    }

    /// <summary>So that the first screens of the game stand at once. It may cost a frame, which nobody sees while the splash stands still.</summary>
    private async Task PreparePictures()
    {
        await Wait.Seconds(1, DestroyToken);
        GameLoop.Current.Assets.Prepare("Interface");
        GameLoop.Current.Assets.Prepare("Things");
    }

    private async Task LoadGameScene()
    {
        var scenes = GameLoop.Current.Scenes;
        Logger.Info(LogTag, "Load Game scene started..");
        var game = await scenes.LoadAsync("Game") ?? throw new InvalidOperationException("The content has no scene of the game.");
        Logger.Info(LogTag, "Load Game scene finished!..");
        scenes.SetActive(game);
        scenes.BringToFront(Object.Scene!);
        Logger.Info(LogTag, "Active Game scene finished!..");
    }
}
