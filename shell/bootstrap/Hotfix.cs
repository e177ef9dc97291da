/*
 * Takes the program from the bootstrap scene to the running game. OnAwake sets UiRoot and
 * Localize, which the panels read, so no panel may open before it. StartGame then goes through its
 * steps in order: configuration, log, splash, loading window, server notice, version check, game
 * scene. A notice that forbids play or a failed check ends it early, with a dialog left on screen
 * whose buttons quit. At the end it unloads its own scene, and OnDestroyed destroys the panels
 * that still exist.
 */
using Game.Common;
using GameEngine;
using Ostrel.Core.Localize;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Hotfix;

/// <summary>The bootstrap: shows the splash, checks the version and loads the game scene.</summary>
public sealed class Hotfix : StartObject, IStarted
{
    public static readonly LogTag LogTag = new("Hotfix");

    [Field]
    private SceneObject _uiRoot = null!;

    [Field]
    private SceneObject _night = null!;

    public GameConfig Config { get; private set; } = new();
    public GameSettings Settings { get; private set; } = new();

    /// <summary>The parent of the bootstrap scene's panels.</summary>
    public static Transform? UiRoot { get; private set; }

    /// <summary>Localizes the few texts that are needed before the tables are loaded.</summary>
    public static ILocalization Localize { get; private set; } = null!;

    void IStarted.Start() => FailedStart.Watch(StartGame());

    protected override void OnAwake()
    {
        UiRoot = _uiRoot.Transform;
        var localization = new Localization();
        localization.Create(new LocalizationReader());
        localization.Language = LanguageDef.GetLanguagePhrase();
        UICustomSetting.Localization = Localize = localization;
        LanguageDef.ChooseLetters(LanguageDef.GetLanguage());
    }

    protected override void OnQuit() => EngineLogSink.Close();

    protected override void OnDestroyed() => SinglePanel.DestroyAll();

    private async Task StartGame()
    {
        var (config, settings) = ReadAssets();
        (Config, Settings) = (JsonFile.Parse<GameConfig>(config), JsonFile.Parse<GameSettings>(settings));
        // The level comes from the configuration and the folder from the settings, so the log
        // cannot open before both are parsed.
        InitLogger(Config, Settings);
        var updater = new Updater(Config);
        updater.LoadLocalManifest();
        VersionsInitializer.InitVersions(Config.cdnUrl, updater.LocalManifest);
        // Not awaited here: the choice of server runs on while the splash plays, and its result is
        // taken after the tracking question.
        var server = GameProgram.Current.ChooseServer(Config);
        PreparePictures().Forget();
        if (await SinglePanel<SplashWindow>.Open() is { } splash)
            await splash.Play();
        if (await SinglePanel<HotfixWindow>.Open() is not { } window)
            return;
        await GameApp.Instance().Services.Tracking.Ask();
        window.SetVersion(updater.EngineVersion, updater.AssetsVersion);
        // Without a notice the start goes on. With one, an empty address makes canContinue false,
        // so ShowNotice returns false and the start ends.
        if (await server is { NoticeTextId: { } notice } start && !await ShowNotice(notice, canContinue: start.Address.Length > 0))
            return;
        await updater.CheckAndUpdate();
        if (!updater.Success)
            return;
        Logger.Info(LogTag, "Update finished!");
        Logger.Info(LogTag, "Game starting up ...");
        var launch = await LoadGameScene();
        await Wait.Seconds(1, DestroyToken);
        // The loading window stays over the game until Launch reports that its own start is over.
        await Wait.Until(() => !launch.IsStarting, DestroyToken);
        _night.Active = false;
        await window.FadeOutAndClose();
        Logger.Info(LogTag, "Hotfix scene unload.");
        GameLoop.Current.Scenes.Unload(Object.Scene!);
    }

    /// <summary>Shows a message and waits for its button. When the game cannot continue, the button quits.</summary>
    private static async Task<bool> ShowNotice(string textId, bool canContinue)
    {
        var read = new TaskCompletionSource();
        var dialog = await SinglePanel<MessageDialog>.Open(
            canContinue
                ? new MessageDialog.MessageContext(Localize.GetText(textId), Callback: read.SetResult)
                : new(Localize.GetText(textId), Localize.GetText("ID_HOTFIX_CONFIRM_TEXT_QUIT"), ApplicationUtils.Quit)
        );
        // The quit button never completes read, so waiting for it would hang here. A dialog whose
        // template is missing cannot be answered and does not stop a game that can continue.
        if (!canContinue || dialog == null)
            return canContinue;
        await read.Task;
        await Wait.NextFrame(); // the dialog closes itself after its callback
        // Closing only hides the panel; this removes it, so a later Open builds a new one.
        dialog.Destroy();
        return true;
    }

    /// <summary>Preloads the textures of the first screens. It may drop a frame, so it runs while the splash is not animating.</summary>
    private async Task PreparePictures()
    {
        await Wait.Seconds(1, DestroyToken);
        GameLoop.Current.Assets.Prepare("Interface");
        GameLoop.Current.Assets.Prepare("Things");
        GameLoop.Current.Assets.Prepare("Home");
    }

    private async Task<Launch> LoadGameScene()
    {
        var scenes = GameLoop.Current.Scenes;
        Logger.Info(LogTag, "Load Game scene started..");
        var game = await scenes.LoadAsync("Game") ?? throw new InvalidOperationException("The content has no scene of the game.");
        Logger.Info(LogTag, "Load Game scene finished!..");
        scenes.SetActive(game);
        scenes.BringToFront(Object.Scene!);
        Logger.Info(LogTag, "Active Game scene finished!..");
        // Roots without a Launch give null, which OfType drops; Single throws unless exactly one
        // remains.
        return game.Roots.Select(root => root.GetComponent<Launch>()).OfType<Launch>().Single();
    }
}
