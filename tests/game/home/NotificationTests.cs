/*
 * Raises notifications through the UI manager and reads what stands under the notification canvas
 * after stepped amounts of game time. The tests cover the order of texts, the place of a text
 * while a window is open, and the number and reuse of tips. UI and Canvas look everything up
 * through the running HotfixApp, so they are usable only once a test has made its WholeGame.
 */
using GameEngine;
using Hotfix.Engine;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.Permanent;
using Hotfix.Game.UI.Home;
using Ostrel.UI;

namespace Tests.Game.Home;

public sealed class NotificationTests
{
    private static IUIManager UI => HotfixApp.Instance().GetUIManager();
    private static SceneObject Canvas => UI.GetCanvasByViewLevel(UILevel.Notification)!.Object;

    [Fact]
    public void Texts_come_one_after_another_and_none_waits_twice()
    {
        using var game = new WholeGame();
        foreach (string text in (string[])["a", "a", "a", "b"])
            UI.AddTextNotification(text);
        var seen = new List<string>();
        var message = Canvas.Find("NotificationPanel/TextMessage")!.GetComponent<UIText>()!;
        // The value is read before the clock moves on, so the samples fall at 0, 1.5, 3 and 4.5
        // seconds. Three "a" in a row fill only the first two.
        for (int i = 0; i < 4; i++, game.Seconds(1.5))
            seen.Add(message.Value);
        Assert.Equal(["a", "a", "b", "b"], seen);
        // Six seconds have passed and nothing waits any more, so "c" must show at once, without a
        // step in between.
        UI.AddTextNotification("c");
        Assert.Equal("c", message.Value);
    }

    /// <summary>A window's title is at the top.</summary>
    [Fact]
    public void Over_a_window_a_text_stands_at_the_lower_edge()
    {
        using var game = new WholeGame();
        Assert.InRange(Height(), .75f, 1);
        game.Given.View<ShovelTipDialog>();
        Assert.InRange(Height(), 0, .1f);
        game.Given.WindowsClosed();
        Assert.InRange(Height(), .75f, 1);

        float Height()
        {
            UI.AddTextNotification("a");
            game.Seconds(2);
            return game.ScreenPoint(game.Find("NotificationPanel/TextMessage")!, new(.5f)).Y / ScreenSize.Height;
        }
    }

    [Fact]
    public void Five_tips_of_a_kind_at_most_are_seen_and_used_again()
    {
        using var game = new WholeGame();
        UI.AddNotification(new NotificationContext()).Forget(); // shows nothing but the panel
        var panel = Canvas.Find("NotificationGoodsTipsPanel")!.Transform;
        int Seen() => Enumerable.Range(0, panel.ChildCount).Count(i => panel.GetChild(i).Object.Active);

        for (int i = 0; i < 7; i++)
            UI.AddNotification(new GoodsMergeTipsContext("front", "back", 1101001)).Forget();
        UI.AddNotification(new KeyTipsContext()).Forget();
        game.Seconds(1);
        // Seven goods tips are cut to five, and the key tip, being of another kind, adds one: 5 +
        // 1 = 6.
        Assert.Equal(6, Seen());
        game.Seconds(2);
        Assert.Equal(0, Seen());
        UI.AddNotification(new GoodsMergeTipsContext("front", "back", 1101001)).Forget();
        game.Seconds(1);
        // One tip is active but there are still six children, so an inactive one was taken again.
        Assert.Equal((1, 6), (Seen(), panel.ChildCount));
    }
}
