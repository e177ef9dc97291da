/*
 * Plays the title screen through logins that succeed, fail, are cancelled or are pressed twice.
 * Most tests open a WholeGame from Title.Of, tap a button and step the clock until the scene or
 * the game state shows the outcome. Trouble is brought in by Mishaps, which replaces the server's
 * answer to a command, by FakeSdk in place of the platform SDK, or by Refusal in place of the age
 * check. ReadQuitDialog ends the game it is given, so it has to be the last step of a test.
 */
using Clientproto;
using Game;
using Game.Common;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.State;
using Hotfix.Game.Sdk;
using LocalServer;
using Ostrel.Core.Events;
using Platform;
using Tazu;
using Tests.Framework;

namespace Tests.Game.Login;

public sealed class LoginTests
{
    /// <summary>
    /// Dialog ends with a slash, because the name of a part of the dialog is appended to it.
    /// </summary>
    private const string Play = "LoginLayer/SafeArea/PlayBtn",
        Dialog = "MessageDialog/PanelBG/";

    private static GameStateName? State => HotfixApp.Instance().GetGameStateManager().GetCurrentState()?.GetName();

    [Fact]
    public void A_new_player_presses_play_and_comes_to_his_island()
    {
        using var log = new LogRecorder();
        // Engine lines go into the same list as those of the recorder, so the search for secrets
        // below covers both.
        EngineLog.Written += Record;
        using var game = new WholeGame(Title.Of());
        S2C_Login? login = null;
        // Listens before the tap, because the session and uid of the answer are needed for the
        // checks afterwards.
        GameApp
            .Instance()
            .GetEventDispatcher()
            .AddEventListener((IEvent e) => login = (S2C_Login)e.GetContext()!, (int)EventIdDef.UserLogin);

        game.Tap(Play);
        Assert.True(game.IsShown("LoadingPanel/ImageBackground"));
        string tip = game.TextOf("LoadingPanel/SafeArea/SliderLoading/TextTip");
        Assert.NotEqual("", tip);
        // Once the login state is left the answer has arrived, so login is set, while the loading
        // panel still stands and can be read.
        game.Until(() => State != GameStateName.LoginState, 10, "The island loads.");
        Assert.Equal(tip, game.TextOf("LoadingPanel/SafeArea/SliderLoading/TextTip"));
        Assert.Equal("UID: " + login!.Uid, game.TextOf("LoadingPanel/SafeArea/TextUID"));
        game.UntilIsland();
        EngineLog.Written -= Record;

        Assert.Equal("guest", PlayerPrefsUtils.GetString("LoginWayKey"));
        Assert.False(game.IsShown("LoginLayer"));
        string[] secrets = [login.Session, game.Loop.Device.Id];
        // Finding the uid proves that lines of this login were recorded; without that, the absence
        // of the secrets would prove nothing.
        Assert.Contains(log.Lines, line => line.Contains(login.Uid));
        Assert.DoesNotContain(log.Lines, line => secrets.Any(line.Contains));

        void Record(EngineLogKind kind, string text)
        {
            // The list is shared with the recorder, and lines may come from more than one thread.
            lock (log.Lines)
                log.Lines.Add(text);
        }
    }

    /// <summary>
    /// The command that goes wrong, the answer put in its place, and how the message must begin.
    /// The rows cover an unreadable body, an address that is no web address, an error code before
    /// and after the account is known, and a good login that demands an update.
    /// </summary>
    public static TheoryData<ID, Mishap, string> Refusals =>
        new()
        {
            {
                ID.GetFrondendAddress,
                new() { Body = "<html>"u8.ToArray() },
                "Signing in did not work"
            },
            {
                ID.GetFrondendAddress,
                new() { Reply = new S2C_GetFrontendAddress { Address = "file:///bin" } },
                "Signing in did not work"
            },
            {
                ID.GuestLogin,
                new() { Code = 1 },
                "Signing in did not work"
            },
            {
                ID.GuestLogin,
                new()
                {
                    Reply = new S2C_Login { Uid = "1", ForceUpdate = true },
                },
                "A new version is ready"
            },
            {
                ID.EnterScene,
                new() { Code = 1 },
                "Signing in did not work"
            },
        };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_login_that_fails_ends_with_a_message(ID command, Mishap mishap, string message)
    {
        using var game = new WholeGame(Title.Of());
        game.ExpectError("");
        // Null lets the server answer as usual, so the login runs undisturbed up to the command
        // under test.
        game.Mishaps = asked => asked == command ? mishap : null;
        game.Tap(Play);
        game.Until(() => game.IsShown(Dialog + "ButtonGreen"));
        // Even a refusal at entering the scene, the last of these commands, must leave the game in
        // its login state.
        Assert.Equal(GameStateName.LoginState, State);
        Assert.StartsWith(message, ReadQuitDialog(game));
    }

    [Fact]
    public void Who_may_not_play_now_gets_no_session()
    {
        using var game = new WholeGame(Title.Of() with { Services = services => services with { AgeCheck = new Refusal() } });
        game.ExpectError("");
        game.Tap(Play);
        game.Until(() => game.IsShown(Dialog + "ButtonGreen"));
        // The age check comes before the session: no uid may have been stored when the message
        // appears.
        Assert.Equal("", HotfixApp.Instance().GetNetworkManager().GetPlayerUID());
        ReadQuitDialog(game);
    }

    /// <summary>
    /// The channel, the way stored from an earlier login, and the visible controls in the order of
    /// the scene. The last value is only the text shown on failure.
    /// </summary>
    [Theory]
    [InlineData("local", "guest", "PlayBtn", "no service stands behind the other ways")]
    [InlineData("local", "facebook", "PlayBtn", "no service knows this account any more")]
    [InlineData("quick", "guest", "Privacy,QuickLoginPanel")]
    [InlineData("taptap", "guest", "Privacy,GamePlatformLoginPanel")]
    [InlineData("yyb", "guest", "Privacy,PlayBtn", "this shop has no button of its own")]
    public void Each_shop_has_its_buttons(string channel, string storedWay, string expected, string why = "")
    {
        using var game = new WholeGame(Title.Of(channel, storedWay));
        var controls = game.Find("LoginLayer/SafeArea")!.Transform;
        // The pattern takes in both names, so this reads as active and called PlayBtn or Privacy,
        // or else active with "Login" in the name.
        var shown = Enumerable
            .Range(0, controls.ChildCount)
            .Select(i => controls.GetChild(i).Object)
            .Where(control => control.Active && control.Name is "PlayBtn" or "Privacy" || control.Active && control.Name.Contains("Login"));
        Assert.True(expected == string.Join(',', shown.Select(control => control.Name)), why);
    }

    [Fact]
    public void A_shop_account_opens_the_game_after_the_privacy_notes()
    {
        const string button = "QuickLoginPanel/QuickLogin";
        using var log = new LogRecorder();
        using var game = new WholeGame(Title.Of("quick"));
        game.Tap(button);
        game.Seconds(.5);
        // This log line is written when the shop's login is called, so its absence shows that the
        // tap stopped at the unread privacy notes.
        Assert.DoesNotContain(log.Lines, line => line.Contains("调用第三方登录"));

        game.Tap("Privacy/ToggleRead");
        game.Tap(button);
        game.UntilIsland();
        Assert.Equal("quick", PlayerPrefsUtils.GetString("LoginWayKey"));
        Assert.Equal(1, PlayerPrefsUtils.GetInt("PrivacyReadPerfKey"));
        // The closing quote is part of the search, so only a quoted value that ends with the token
        // counts.
        Assert.DoesNotContain(
            log.Lines,
            line => line.Contains(HotfixApp.Instance().GetSdkManager().GetStringValue("desktop", "token") + "\"")
        );
    }

    /// <summary>
    /// Both ways fall back to guest, but "quick" signs the account out and does not show the play
    /// button yet, while "oppo" stays signed in and shows it.
    /// </summary>
    [Theory]
    [InlineData("quick", true)]
    [InlineData("oppo", false)]
    public void A_refused_account_is_offered_the_guest_way(string channel, bool isSignedOut)
    {
        using var game = new WholeGame(Title.Of(channel, hasReadPrivacy: true));
        game.ExpectError("");
        // An account that is already signed in gives its data when asked, so this test sends no
        // callback.
        var sdk = new FakeSdk { IsLoggedIn = true };
        TazuApi.Api = sdk;
        game.Mishaps = command => command == ID.Login ? new() { Code = 1 } : null;
        // Stored only after the title screen is open, so that the later change to "guest" can be
        // seen.
        PlayerPrefsUtils.SetString("LoginWayKey", channel);
        game.Tap(channel == "oppo" ? "OppoLoginPanel/OppoLogin" : "QuickLoginPanel/QuickLogin");
        game.Until(() => PlayerPrefsUtils.GetString("LoginWayKey") == "guest", 10, "The way is forgotten.");
        game.Seconds(.1);
        Assert.Equal(isSignedOut, !sdk.IsLoggedIn);
        Assert.Equal(!isSignedOut, game.IsShown(Play));
    }

    [Fact]
    public void A_login_that_the_player_cancels_ends_with_a_message()
    {
        using var game = new WholeGame(Title.Of("yyb", hasReadPrivacy: true));
        // This SDK is signed out and never calls back by itself, so the login hangs without a
        // dialog until the test sends LogoutFinish.
        TazuApi.Api = new FakeSdk();
        game.Tap(Play);
        game.Seconds(1);
        Assert.False(game.IsShown(Dialog + "ButtonGreen"));
        TazuApi.SendCallBack(TazuCallBackErrorCode.LogoutFinish);
        ReadQuitDialog(game);
    }

    [Fact]
    public void Only_one_login_at_a_time()
    {
        using var game = new WholeGame(Title.Of("yyb", hasReadPrivacy: true));
        using var log = new LogRecorder();
        TazuApi.Api = new FakeSdk();
        var button = game.Find(Play)!.GetComponent<Button>()!;
        // Raised twice directly, with no step between, so the second press meets a login that has
        // only just begun.
        button.Clicked.Raise();
        button.Clicked.Raise();
        game.Seconds(1);
        Assert.Single(log.Lines, line => line.Contains("调用第三方登录"));
        Assert.False(game.IsShown(Dialog + "ButtonGreen"));
    }

    [Fact]
    public void The_panel_of_other_ways_closes_once()
    {
        using var game = new WholeGame(Title.Of());
        int closed = 0;
        // Counts how often a panel is given back; the double tap on Close below may bring this to
        // 1, not 2.
        GameApp.Instance().GetEventDispatcher().AddEventListener((IEvent _) => closed++, (int)EventIdDef.UIRecyclePanel);
        game.Given.View<Hotfix.Game.UI.Login.LoginWays>();
        game.Until(() => game.IsShown("OterLoginPop/Close"), 10, "The panel opens.");
        game.Seconds(1);
        // Choosing a way first must not prevent the panel from being closed afterwards.
        game.Tap("OterLoginPop/Content/Apple");
        game.DoubleTap("OterLoginPop/Close");
        game.Seconds(1);
        Assert.Equal(1, closed);
        Assert.False(game.IsShown("OterLoginPop"));
    }

    [Fact]
    public void An_account_from_the_other_ways_opens_the_game()
    {
        using var game = new WholeGame(Title.Of());
        var account = new ThirdLoginReturn
        {
            Success = true,
            UserId = "7",
            Token = "token-7",
            LoginWay = CLoginWay.APPLE,
        };
        // The event stands for a finished login with the other service, so no panel or SDK is
        // needed. The way APPLE is stored as "apple".
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)EventIdDef.ThirdLoginSuccess, account);
        game.UntilIsland();
        Assert.Equal("apple", PlayerPrefsUtils.GetString("LoginWayKey"));
    }

    /// <summary>Returns the text of the dialog whose only button quits.</summary>
    private static string ReadQuitDialog(WholeGame game)
    {
        game.Until(() => game.IsShown(Dialog + "ButtonGreen"), 10, "The dialog opens.");
        game.Seconds(1);
        // Read before the tap, because the button quits the game.
        string text = game.TextOf(Dialog + "ImageContent/TextContent");
        game.Tap(Dialog + "ButtonGreen");
        Assert.True(game.HasQuit);
        return text;
    }

    /// <summary>
    /// An age check that turns every player away. Start only keeps the callback, and Check answers
    /// through it at once, so Check needs a Start before it.
    /// </summary>
    private sealed class Refusal : IAgeCheck
    {
        private Action<AgeCheckAnswer>? _answered;

        public int RemainingSeconds => 0;

        public void Start(string gameId, Action<AgeCheckAnswer> answered, Action<string> failed) => _answered = answered;

        public void Check(string userId, bool comesFromPlatform) => _answered!(new(AntiAddictionErrorCode.CurrentUserTimeLimited, "{}"));

        public void EnterGame() { }

        public void LeaveGame() { }
    }
}
