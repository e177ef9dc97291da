/*
 * Drives the settings window in a running WholeGame, from the switches, name and face to language,
 * secret word, links and accounts. Most tests change something through the window and then
 * restart, so that the second start shows what was really kept. Server answers are refused or
 * delayed through Mishaps, which opens a gap for double taps or for closing the window. Channel
 * and privacy settings are fed in through the game options, because they decide which buttons
 * appear. Switches reads the state behind the toggles for comparison.
 */
using Clientproto;
using Game.Common;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Login;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Setting;
using LocalServer;
using Tests.Game.Activities;
using Tests.Game.Login;
using Tests.Game.Mystery;
using Tests.Game.Orders;

namespace Tests.Game.Settings;

public sealed class SettingTests
{
    private const int KiteCay = 4;

    [Fact]
    public void The_switches_the_name_and_the_face_are_kept()
    {
        using var game = new WholeGame(Kitchen.AtLevel(4));
        game.Given.EmptyBoard();
        // Pottle must be home, or his face could not be chosen further down.
        game.BringHome(GoodsIds.Pottle, Given.Row[0]);
        game.Given.WindowsClosed();
        game.Tap("ButtonSetting");
        game.Look("window");
        // These buttons depend on the channel or the configured links, and this game has neither.
        Assert.DoesNotContain(["ButtonPrivacyClause", "ButtonPrivacyPolicy", "ButtonDeleteAccount", "ButtonTAZULogout"], game.IsShown);

        game.Tap("ToggleMusic");
        Assert.Equal((true, false, true), Switches(game));
        game.Tap("ToggleSound");
        game.Tap("ToggleCollect");
        // Switching this one off asks first. Red leaves it on, so the third value stays true;
        // green, below, really switches it off.
        game.Tap("GoodsCollectPopup/ButtonRed");
        Assert.Equal((true, true, true), Switches(game));
        game.Tap("ToggleCollect");
        game.Tap("GoodsCollectPopup/ButtonGreen");
        game.Tap("ButtonCopy");
        game.Seconds(2.5);
        Assert.Equal(game.Player.UID, game.Loop.Services.Window.Clipboard);

        // The cases build on each other: a blank name falls back to the one before it, first the
        // default and then the shortened one. The long entry is cut to the twelve characters "Маяк
        // 灯台守 and".
        foreach (
            var (typed, kept) in new[]
            {
                ("   ", "Your name"),
                ("Маяк 灯台守 and much more", "Маяк 灯台守 and"),
                ("   ", "Маяк 灯台守 and"),
            }
        )
        {
            game.Fill("InputName", typed);
            game.Press(Key.Enter);
            game.Seconds(.5);
            Assert.Equal(kept, game.TextOf("InputName"));
        }
        game.Tap("ButtonEdit");
        Assert.True(game.Window<SettingPanel>()!.InputName.IsTyping);

        game.Tap("ButtonHeadBG");
        game.Seconds(1);
        var faces = game.FindAll("SettingIconDialog/Mask");
        game.Tap(faces[1]);
        game.Tap(faces[2]); // Ketta is not home yet
        game.Look("faces");
        Assert.True(game.IsOpen<TipDialog>());
        game.Tap("SettingIconDialog/ButtonClose");
        game.Until(() => !game.IsShown("SettingIconDialog"));
        // The refused tap on Ketta came last, yet Pottle's face must remain.
        Assert.EndsWith("pottle_head.png", game.Window<SettingPanel>()!.Icon.Sprite!.Path);

        game.Restart();
        // All three switches now come from storage: both sounds muted and the question off.
        Assert.Equal((true, true, false), Switches(game));
        Assert.Equal(("Маяк 灯台守 and", GoodsIds.Pottle), (game.Player.GetUserName(), game.Player.GetUserHeadId()));
        game.Tap("ButtonSetting");
        game.Tap("ToggleCollect"); // switching on asks nothing
        game.Tap("ToggleMusic");
        Assert.Equal((false, true, true), Switches(game));
    }

    [Theory]
    [InlineData(SceneDef.MainSceneId)]
    [InlineData(SceneDef.MysterySceneId)]
    [InlineData(KiteCay)]
    public void Every_text_follows_the_language(int sceneId)
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.WindFestival, level: 9) with { Gifts = true });
        // No-ads time and a hired worker are set up before the restart, so that their texts are on
        // screen in both readings.
        game.Player.AddNoAdsTime(3 * 86400);
        game.Island.AddWorker(ServerClock.Now + 3 * 86400);
        game.Restart();
        OpenSettings();
        game.Tap("ButtonLanguage");
        game.Tap("Language9");
        // The number of community entries depends on the language: one here, two for German.
        Assert.Equal(1, game.Module<SettingModule>().GetCommunityCount());
        game.Tap("Language2");
        game.Look("languages");
        game.Tap("SettingLanguageDialog/ButtonClose");
        game.Look("window-de");
        Assert.Equal(("Deutsch", 2), (game.TextOf("ButtonLanguage"), game.Module<SettingModule>().GetCommunityCount()));
        // Read right after the switch, while the game still runs on objects that were built in the
        // former language.
        var switched = AllTexts(game);

        game.Restart();
        OpenSettings();
        game.Seconds(1);
        Assert.Equal(LanguageType.German, game.Module<SettingModule>().GetCurrentLanguage());
        // A fresh start in German serves as the reference: a text that the live switch left
        // untranslated would be missing from it. Texts that only the fresh start has are allowed.
        Assert.Empty(switched.Except(AllTexts(game)));

        void OpenSettings()
        {
            game.CloseWindows();
            if (sceneId != SceneDef.MainSceneId)
                game.Given.OnIsland(sceneId, sceneId == KiteCay ? FestivalPlay.WindFestival : 0);
            // Closed once more, because arriving on another island can open windows over the
            // button.
            game.CloseWindows();
            game.Tap("ButtonSetting");
        }

        // Digits are dropped, because countdowns differ between the two runs.
        static List<string> AllTexts(WholeGame game) =>
            [
                .. game
                    .Loop.Scenes.All.SelectMany(scene => scene.Roots)
                    .SelectMany(game.TextsOf)
                    .Select(text => string.Concat(text.Where(char.IsLetter))),
            ];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_secret_word_pays_once(bool closesMeanwhile)
    {
        using var game = new WholeGame(new() { Level = 4 });
        int gold = game.Player.Gold;
        game.Tap("ButtonSetting");
        game.Tap("ButtonInviteCode");
        game.Tap("ExchangeButton");
        // An empty field must not trouble the server.
        Assert.DoesNotContain(ID.InviteCodeUse, game.Commands);
        // Holds the answer back for a second, so that the second tap and the closing of the window
        // fall in between.
        game.Mishaps = command => command == ID.InviteCodeUse ? new Mishap { Delay = TimeSpan.FromSeconds(1) } : null;
        game.Fill("InviteCodeDialog/InputField", "SOUP");
        game.Look("word");
        game.DoubleTap("ExchangeButton");
        // The reward has to arrive even when the dialog that asked for it is gone.
        if (closesMeanwhile)
            game.Given.WindowsClosed();
        game.Seconds(3);
        if (!closesMeanwhile)
        {
            game.Look("word-paid");
            game.Tap("Bubble/Bubble");
        }
        game.Until(() => game.Windows.Count == 0);
        Assert.Single(game.Commands, ID.InviteCodeUse);

        game.Restart();
        game.Tap("ButtonSetting");
        game.Tap("ButtonInviteCode");
        game.Fill("InviteCodeDialog/InputField", "SOUP");
        game.Tap("ExchangeButton");
        game.Seconds(2);
        // The word was used before the restart, so this time the dialog stays open and the coins
        // remain at 50 more.
        Assert.True(game.IsShown("InviteCodeDialog"));
        Assert.Equal(gold + 50, game.Player.Gold);
        Assert.Equal([1183002, 1183002], Assert.Single(game.Module<BubbleModule>().GetAllBubbleData()).GoodsDrop.GetGoodsDropIds());
    }

    [Fact]
    public void Only_a_link_with_a_web_address_is_shown()
    {
        // One web address and one file address: the first becomes a button that opens the link,
        // the second gets no button.
        var privacy = new { privacyUrl = "https://example.org/privacy", serviceUrl = "file:///bin/sh" };
        using var game = new WholeGame(new GameOptions { Level = 4 }.WithJson("Game/sdk_config.json", new { privacy }));
        game.Tap("ButtonSetting");
        game.Tap("ButtonPrivacyPolicy");
        Assert.Equal([privacy.privacyUrl], game.World.Window.Links);
        Assert.False(game.IsShown("ButtonPrivacyClause"));
    }

    [Theory]
    [InlineData("quick", "QuickLogin", true)]
    [InlineData("oppo", "OppoLogin", false)]
    public void A_platform_account_signs_out(string channel, string loginButton, bool quits)
    {
        using var game = new WholeGame(Title.Of(channel, hasReadPrivacy: true) with { Lessons = true });
        game.Look("title-platform");
        Assert.False(game.IsShown("ButtonPrivacy"));
        game.Tap(loginButton);
        game.UntilIsland();
        game.Given.WindowsClosed();
        game.Given.View<SettingPanel>();
        game.Tap("ButtonTAZULogout");
        game.Module<PlayerSyncModule>().ResumeUpload(game.Module<GuideModule>()); // the first lesson has paused it
        // A telling amount, set just before signing out, shows whether the last state still
        // reached the server before the game quit.
        game.Given.Has(ResourceType.Gold, 777);
        game.Tap("SimpleDialog/ButtonGreen");
        Assert.Equal(quits, game.Try(() => game.HasQuit, 2));
        if (quits)
            Assert.Equal(777, game.Accepted.Gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_binds_a_platform_account(bool isRefused)
    {
        using var game = new WholeGame(Title.Of("quick", hasReadPrivacy: true));
        game.Tap("QuickLogin");
        game.UntilIsland();
        // The login above was made through the platform; overwriting the stored way turns the
        // player into a guest before the panel opens.
        LoginModule.SetLoginWayInStorage(CLoginWay.GUEST);
        game.Mishaps = command => command == ID.BindPt && isRefused ? new() { Code = WholeGame.Refused } : null;
        var settings = game.Given.View<SettingPanel>();
        Assert.False(game.IsShown("ButtonTAZULogout"));
        game.Await(settings.ThirdLogin(CLoginWay.QUICK));
        // The stored way of logging in changes only when the server accepts the binding, and the
        // logout button follows it.
        Assert.Equal(isRefused ? CLoginWay.GUEST : CLoginWay.QUICK, LoginModule.GetLoginWayInStorage());
        Assert.Equal(!isRefused, game.IsShown("ButtonTAZULogout"));
    }

    [Fact]
    public void A_deleted_account_is_gone_for_good()
    {
        using var game = new WholeGame(new GameOptions { Level = 5 }.WithConfig(new { channel = "AppStoreCN" }));
        game.Tap("ButtonSetting");
        game.Tap("ButtonDeleteAccount");
        game.Look("delete");
        game.Tap("ButtonDelete");
        game.Until(() => game.Reads(LocalizationUtils.GetLocalizedText("ID_DELETE_ACCOUNT_FINISHED_CONTENT")));
        game.Tap("MessageDialog/ButtonGreen");
        game.Until(() => game.HasQuit);
        game.Restart();
        // Back at level 1 instead of 5, so neither the device nor the server brought the old
        // progress back.
        Assert.Equal(1, game.Island.CurrentLevel);
    }

    /// <summary>
    /// Mind the sense of the values: true means muted for music and sound, but switched on for the
    /// question before collecting.
    /// </summary>
    private static (bool MusicMuted, bool SoundMuted, bool Asks) Switches(WholeGame game)
    {
        var audio = HotfixApp.Instance().GetAudioManager();
        return (audio.IsMusicMuted(), audio.IsSoundMuted(), game.Module<SettingModule>().IsGoodsCollectOn());
    }
}
