/*
 * Plays the mailbox through a running WholeGame: tests tap buttons, let game time pass, then
 * compare the player's coins, diamonds, workers and bubbles with amounts noted before the claim.
 * The Mishaps hook maps a server command to a refusal, a delay or a made-up reply, with null
 * leaving the exchange alone, and Commands records what was sent. Several tests restart before the
 * final check, so they prove what was saved and not just what was on screen. WithLetters swaps the
 * stored letters while the game is closed; Row and Pages watch the list as it loads.
 */
using Clientproto;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Mailbox;
using LocalServer;
using Tests.Game.Activities;

namespace Tests.Game.Settings;

public sealed class MailTests
{
    /// <summary>
    /// In seconds, because it is added to and compared with ServerClock.Now.
    /// </summary>
    private const int Day = 86400;

    /// <summary>Restarts with letters from "Sender 1" up, each holding one coin.</summary>
    private static void WithLetters(WholeGame game, int count)
    {
        long now = ServerClock.Now;
        // The stored player is edited and saved between Close and Restart, so the new letters are
        // on disk before the game loads them and no running game writes over them.
        game.Close();
        var player = game.StoredPlayer;
        player.Letters.Clear();
        player.Letters.AddRange(
            Enumerable
                .Range(1, count)
                .Select(i => new Mail
                {
                    Index = i,
                    Sender = $"Sender {i}",
                    SenderIcon = "tansy_head.png",
                    Title = $"Letter {i}",
                    SendTime = now,
                    ExpireTime = now + Day,
                    AttachList =
                    {
                        new MailAttach { Type = MailModule.ResourceTypeGold, Num = 1 },
                    },
                })
        );
        new PlayerStore(Path.Combine(game.UserFolder, "server"), _ => { }).Save(player);
        game.Restart();
    }

    /// <summary>
    /// Scrolls until the row exists, then returns its unselected look. Rows count from 0 but
    /// letters from 1, so row 26 shows "Letter 27".
    /// </summary>
    private static SceneObject Row(WholeGame game, int index) =>
        game.ScrollTo("ScrollMail", () => game.Find($"MailPanel/Item_{index}/Normal"));

    /// <summary>
    /// Counts requests and not answers, so a refused page counts as well.
    /// </summary>
    private static int Pages(WholeGame game) => game.Commands.Count(command => command == ID.MailGetMailList);

    [Fact]
    public void The_first_letters_are_read_pay_once_and_are_cleared_up()
    {
        using var game = new WholeGame(new() { Level = 5 });
        // Noted before any claim, as the sums after the restart are measured against them.
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        game.Tap("ButtonMail");
        game.Look("mail");
        game.Tap("MailPanel/Item_0");
        game.Look("mail-open");
        Assert.Equal("To whoever has the lamp now", game.TextOf("MailContent/TextTitle"));

        // The second tap must not claim again; the exact totals after the restart would show a
        // double payment.
        game.DoubleTap("ButtonReceive");
        game.Seconds(1);
        game.Look("mail-taken");
        Assert.True(game.IsShown("Item_0/Selected") && game.IsShown("ItemGoods1/ImageReceive"));
        game.Tap("ButtonReceive");
        game.Tap("ButtonDelete"); // keeps what is not read yet
        game.Until(() => game.Module<MailModule>().GetSimpleMailCount() == 11);
        for (int i = 0; i < 11; i++)
        {
            // Checked before each letter is opened, so the badge has to last until the final
            // unread one, even though the gifts are already taken.
            Assert.True(game.IsShown("ButtonMail/Badge"));
            game.Tap(Row(game, i));
            game.Seconds(.3);
        }
        Assert.False(game.IsShown("ButtonMail/Badge"));
        Assert.Single(game.FindAll("MailPanel/Selected"));
        // All the remaining letters are read by now, so the same button that spared them before
        // empties the list.
        game.Tap("ButtonDelete");
        game.Look("mail-empty");
        Assert.Equal("No letters today", game.TextOf("MailContent/Empty"));
        game.Tap("MailContent/ButtonClose");

        game.Restart();
        Assert.Equal((gold + 50, diamonds + 5), (game.Player.Gold, game.Player.Diamond));
        Assert.True(game.Island.CurrentScene!.ContainsBuyWorker(out long workerEnd));
        // Both gifts last a day from the claim. The lower bound leaves 120 seconds for the time
        // that the test itself uses up.
        Assert.All([workerEnd, game.Player.NoAdsExpireTime], end => Assert.InRange(end - ServerClock.Now, Day - 120, Day));
        Assert.Equal([GoodsIds.SeedPouch], Assert.Single(game.Module<BubbleModule>().GetAllBubbleData()).GoodsDrop.GetGoodsDropIds());
        Assert.False(game.IsShown("ButtonMail/Badge"));
    }

    [Fact]
    public void The_first_letters_follow_the_language_and_keep_the_secret_word()
    {
        using var game = new WholeGame(new() { Level = 5 });
        // Read once, before the language changes. The stored letters stay as they are, and
        // MailText.Of turns them into text for the language of the moment.
        var letters = game.StoredPlayer.Letters;
        HashSet<string> texts = [];
        foreach (var language in Enum.GetValues<global::Game.Common.LanguageType>())
        {
            game.Module<SettingModule>().ChangeLanguage(language);
            string[] shown = [.. letters.SelectMany(letter => new[] { letter.Sender, letter.Title, letter.Content }).Select(MailText.Of)];
            // A text that still starts with "ID_" is a key for which no translation was found.
            Assert.DoesNotContain(shown, text => text.StartsWith("ID_"));
            // Exactly one text per language may hold the word, which has to stay untranslated for
            // the player to type it in.
            Assert.Single(shown, text => text.Contains("SOUP"));
            texts.Add(MailText.Of(letters[0].Content));
        }
        // The set drops duplicates, so two languages that shared one text for the first letter
        // would leave fewer than twelve.
        Assert.Equal(12, texts.Count);

        game.Module<SettingModule>().ChangeLanguage(global::Game.Common.LanguageType.Russian);
        game.Tap("ButtonMail");
        game.Tap(Row(game, 5));
        game.Look("mail-secret-ru");
        Assert.Contains("Поттл", game.TextsOf("Item_5/Selected"));
        Assert.Equal("Тайный рецепт", game.TextOf("MailContent/TextTitle"));
        Assert.EndsWith("SOUP.", game.TextOf("MailContent/TextContent"));
    }

    [Fact]
    public void A_long_list_is_loaded_page_by_page_also_when_a_page_fails()
    {
        using var game = new WholeGame(new() { Level = 5, Language = global::Game.Common.LanguageType.German });
        WithLetters(game, 35);
        int gold = game.Player.Gold;
        game.Tap("ButtonMail");
        game.Seconds(1);
        // Opening the window asks for one page only, although 35 letters are waiting.
        Assert.Equal(1, Pages(game));

        game.Mishaps = command => command == ID.MailGetMailList ? new Mishap { Code = WholeGame.Refused } : null;
        // The row is handed over only once a second request has gone out, so the scrolling goes on
        // until the refusal has been provoked.
        game.ScrollTo("ScrollMail", () => Pages(game) == 2 ? game.Find("MailPanel/Item_8/Normal") : null);
        // Lifted at once, so that the next attempt can succeed: a refused page must not end the
        // loading.
        game.Mishaps = null;
        game.Scroll("ScrollMail", -9);
        game.Look("mail-loading-de");
        Assert.True(game.IsShown("MailPanel/Loading"));
        for (int i = 10; i < 28; i++)
            Assert.Contains($"Sender {i + 1}", game.TextsOf(Row(game, i)));
        // One request on opening, one that was refused and two that succeeded while scrolling down
        // to row 27.
        Assert.Equal(4, Pages(game));

        // Far down the list, the fetch after "take all" keeps the place and the open letter.
        game.Tap(Row(game, 26));
        game.Seconds(.5);
        // Taken after the pause, since the position is later compared exactly and a list still in
        // motion would spoil that.
        var place = game.Find("MailPanel/Item_26")!.Transform.Position;
        game.Tap("ButtonReceive");
        game.Look("mail-long-de");
        Assert.Equal(place, game.Find("MailPanel/Item_26")!.Transform.Position);
        Assert.Equal("Letter 27", game.TextOf("MailContent/TextTitle"));
        // One coin from each of the 35 letters, whether it was opened or not.
        Assert.Equal(gold + 35, game.Player.Gold);
        // Needs no assertion: the call has to find the last row, which holds letter 35.
        Row(game, 34);
    }

    /// <param name="hired">Seconds for which a worker is still hired; one who is at work stays beyond his time.</param>
    [Theory]
    [InlineData(-500)]
    [InlineData(3 * Day)]
    public void Gifts_come_after_a_refusal_and_when_the_window_is_gone(int hired)
    {
        using var game = new WholeGame(new() { Level = 5 });
        int gold = game.Player.Gold;
        game.Given.EmptyBoard();
        // Gives the worker an item to be busy with, which is what keeps him there in the case
        // where his time ran out 500 seconds ago.
        game.Island.AddWorker(ServerClock.Now + hired).ItemIndex = game.Given.Item(GoodsIds.BirchTree).EntityId;
        game.Tap("ButtonMail");
        game.Mishaps = command => command == ID.MailRecvAllMail ? new Mishap { Code = WholeGame.Refused } : null;
        game.Tap("ButtonReceive");
        game.Seconds(1);
        Assert.Equal(gold, game.Player.Gold);

        // The delay leaves time to recycle the window while the answer is still on its way; the
        // three seconds waited below outlast it.
        game.Mishaps = command => command == ID.MailRecvAllMail ? new Mishap { Delay = TimeSpan.FromSeconds(2) } : null;
        game.Tap("ButtonReceive");
        game.Window<MailPanel>()!.Recycle();
        game.Seconds(3);
        Assert.Equal(gold + 50, game.Player.Gold);
        Assert.True(game.CanTap("Bubble/Bubble"));
        long left = game.Island.CurrentScene!.GetWorkers().Max(worker => worker.Expire) - ServerClock.Now;
        // Time already paid for is extended, time that ran out is not made up. With hired = -500
        // the day counts from now, so about 86400 seconds are left; with 259200 about 345600 are
        // left, and taking off 259200 gives a day again. Nine seconds are allowed for the test's
        // own waiting.
        Assert.InRange(left - Math.Max(0, hired), Day - 9, Day);
    }

    /// <summary>The server notes that it has given a gift before the game has it. The one must never be saved without the other.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_gift_is_saved_with_its_claim_or_can_be_claimed_again(bool isClosed)
    {
        using var game = new WholeGame(new() { Level = 5 });
        int gold = game.Player.Gold;
        game.Tap("ButtonMail");
        game.Mishaps = command => command == ID.MailRecvAllMail ? new() { Delay = TimeSpan.FromSeconds(1.5) } : null;
        game.Tap("ButtonReceive");
        // Long enough for the claim to be sent, too short for the answer, which takes 1.5 seconds.
        game.Seconds(.2);
        if (isClosed)
            game.Close();
        else
        {
            Assert.True(game.Await(game.Player.SetUserName("Kay"))); // the server saves the player's file for it
            game.Kill();
        }
        game.Mishaps = null;
        game.Restart();
        // After an orderly close the gift must be there without another claim. After a kill it
        // must still be claimable. Both ways end at exactly 50 coins more, so it is neither lost
        // nor paid twice.
        if (!isClosed)
        {
            game.Tap("ButtonMail");
            game.Tap("ButtonReceive");
            game.Seconds(1);
        }
        Assert.Equal(gold + 50, game.Player.Gold);
    }

    /// <summary>The server would take that upload, which lacks the gift, for the one that holds it.</summary>
    [Fact]
    public void A_gift_is_not_fetched_while_an_upload_is_on_its_way()
    {
        using var game = new WholeGame(new() { Level = 5 });
        int gold = game.Player.Gold;
        game.Tap("ButtonMail");
        game.Mishaps = command => command == ID.SetData ? new() { Delay = TimeSpan.FromSeconds(2) } : null;
        // Not awaited, so that the claim is tapped while this upload is still running.
        var upload = game.Module<PlayerSyncModule>().SyncImmediately();
        game.Tap("ButtonReceive");
        game.Seconds(.3);
        Assert.False(upload.IsCompleted);
        Assert.DoesNotContain(ID.MailRecvAllMail, game.Commands);
        // No second tap is made: the waiting claim has to go out by itself once the upload is
        // through.
        game.Until(() => game.Player.Gold == gold + 50, 5);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_worker_who_is_claimed_on_Kite_Cay_works_at_home_a_day_longer(int daysHired)
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.WindFestival, level: 8));
        // With 0 days no worker is added and this is simply the present, from which the claimed
        // day then counts.
        long end = ServerClock.Now + daysHired * Day;
        if (daysHired > 0)
            game.Island.AddWorker(end);
        game.Given.OnIsland(SceneDef.ActivitySceneIdMin, FestivalPlay.WindFestival);
        game.Tap("ButtonMail");
        game.Tap("ButtonReceive");
        game.Seconds(1);
        // The claimed worker must not join the festival island, where the count stays at one.
        Assert.Equal(1, game.Island.CurrentWorker);
        AssertHiredAtHome();
        game.Restart();
        Assert.Equal(2, game.Island.CurrentWorker);
        AssertHiredAtHome();

        void AssertHiredAtHome()
        {
            Assert.True(game.Island.GetScene(SceneDef.MainSceneId)!.ContainsBuyWorker(out long newEnd));
            // A running hire grows by exactly a day. Without one, the day starts at the claim, a
            // little after end was noted, hence the extra minute.
            Assert.InRange(newEnd - end, Day, Day + 60);
        }
    }

    [Fact]
    public void A_letter_that_a_page_lacks_leaves_the_list()
    {
        using var game = new WholeGame();
        var mail = game.Module<MailModule>();
        game.Await(mail.InitMailList());
        // Replaces each list answer by one that holds letter 12 alone.
        game.Mishaps = command =>
            command == ID.MailGetMailList ? new Mishap { Reply = new S2C_GetMailList { MailList = { new Mail { Index = 12 } } } } : null;
        Assert.False(game.Await(mail.LoadUpTo(11)));
        // Letter 11 was missing from the answer and is dropped, so eleven remain and letter 12
        // moves up to place 10, counted from 0.
        Assert.Equal((11, 12), (mail.GetSimpleMailCount(), mail.GetMail(10).Index));
    }
}
