/*
 * Minimises the game and compares the pushes then scheduled with times worked out from the game's
 * own modules. Pending finds a push by its localised title, so ids and arguments must give the
 * same text that the game used. Minimise also steps once, which lets the game react before
 * anything is read. Restoring the game must empty the schedule again.
 */
using Game;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Tests.Game.Orders;

namespace Tests.Game.Login;

public sealed class ReminderTests
{
    /// <summary>The moments at which a push is pending, by the id of its title.</summary>
    private static List<long> Pending(string titleId, params object[] args) =>
        [
            .. GameApp
                .Instance()
                .Services.Notifications.Scheduled.Where(push => push.Title == LocalizationUtils.GetLocalizedText(titleId, args))
                .Select(push => DateTimeUtils.DateTimeToTimeStamp(push.At)),
        ];

    private static void Minimise(WholeGame game, bool isMinimised = true)
    {
        if (isMinimised)
            game.World.Input.Minimise();
        else
            game.World.Input.Restore();
        game.Step();
    }

    [Fact]
    public void Reminders_are_pending_only_in_the_background()
    {
        using var game = new WholeGame(Kitchen.AtLevel(3) with { PressesPlay = false, Start = new(2026, 5, 6, 6, 0, 0, TimeSpan.Zero) });
        // On the title screen, before play is pressed, there is nothing to remind of.
        Minimise(game);
        Assert.Empty(GameApp.Instance().Services.Notifications.Scheduled);
        Minimise(game, false);
        game.Play();
        // With full power and no order cooking, neither of the first two reminders has a moment to
        // point to.
        game.Given.Has(ResourceType.Power, game.Island.GetCurrentPowerMax());
        Minimise(game);
        Assert.Empty(Pending("ID_PUSH_1").Concat(Pending("ID_PUSH_2")));
        Minimise(game, false);

        // Level 4 brings the daily tasks; only the second scratch card has an end.
        game.Given.Exp(LevelUtils.GetExpMax(SceneDef.MainSceneId, 3));
        game.Seconds(3);
        game.Given.WindowsClosed();
        var tea = game.Module<ManualShopModule>();
        tea.Purchase(tea.GetManualShopList()!.Single(), isExchange: false);
        tea.ScratcherReceive(0);
        // Goes on hour by hour, for a day at most, until the card has a time at which it
        // disappears. The order is placed after this, so the skipped hours do not use up its
        // cooking time.
        for (int hours = 0; hours < 24 && !tea.TryGetScratcherDisappearTime(3600, out _); hours++)
            game.Skip(TimeSpan.FromHours(1));
        var order = game.WithTartOrdered();
        game.Orders().Cooking(order.Id);
        game.Given.Has(ResourceType.Power, game.Island.GetCurrentPowerMax() - 3);
        AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.PowerAd);
        Minimise(game);
        // Power is three short of full and one point takes 90 seconds, so it is full 270 seconds
        // after the last recovery.
        Assert.Equal([game.Island.LastPowerRecoverTime + 3 * 90], Pending("ID_PUSH_1"));
        Assert.Equal([order.BeginTime + order.Interval], Pending("ID_PUSH_2"));
        Assert.True(tea.TryGetScratcherDisappearTime(0, out long cardEnd));
        // An hour before the card disappears.
        Assert.Equal([cardEnd - 3600], Pending("ID_PUSH_5"));
        Assert.Equal([game.Module<ShopModule>().EndRefreshTime], Pending("ID_PUSH_6"));
        // Two hours, 7200 seconds, before the countdown of the daily tasks runs out.
        Assert.Equal([ServerClock.Now + game.Module<DailyTaskModule>().GetTimeDown() - 7200], Pending("ID_PUSH_7"));
        Assert.True(AdvertisingUtils.TryGetShowAdvertisingNextTime(AdvertisingType.PowerAd, out long video));
        Assert.Equal([video], Pending("ID_PUSH_10"));
        Minimise(game, false);
        Assert.Empty(GameApp.Instance().Services.Notifications.Scheduled);
    }

    [Fact]
    public void A_festival_of_the_server_announces_its_opening_and_its_end()
    {
        using var game = new WholeGame(Kitchen.AtLevel(8));
        var festivals = game.Module<ActivityModule>();
        long now = ServerClock.Now;
        // Two festivals with the same times that differ in class, so a difference in their
        // reminders comes from the class alone.
        foreach (var (id, kind, name) in new[] { (1, ActivityClass.Sever, "ID_FEST_61"), (2, ActivityClass.Local, "ID_FEST_62") })
        {
            festivals.ActDic[id] = new()
            {
                ActivityId = id,
                ActClass = kind,
                Name = name,
                OpenTime = now + 900,
                CloseTime = now + 9000,
            };
            festivals.AddOpenedActivityIds(id);
        }
        Minimise(game);
        string[] names = [LocalizationUtils.GetLocalizedText("ID_FEST_61"), LocalizationUtils.GetLocalizedText("ID_FEST_62")];
        // Only the festival of class Sever announces its opening, 900 seconds from now.
        Assert.Equal([now + 900], Pending("ID_PUSH_9", names[0]));
        Assert.Empty(Pending("ID_PUSH_9", names[1]));
        // Both announce their end two hours ahead: 9000 - 7200 = 1800 seconds from now.
        Assert.All(names, name => Assert.Equal([now + 9000 - 7200], Pending("ID_PUSH_8", name)));
    }
}
