using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Game.UI.Home;
using Ostrel.UI;

namespace Tests.Game.Home;

public sealed class NotificationTests
{
    private static SceneObject Canvas => TestHome.UI.GetCanvasByViewLevel(UILevel.Notification)!.Object;

    [Fact]
    public void Texts_come_one_after_another_and_none_waits_twice()
    {
        using var home = new TestHome();
        foreach (string text in (string[])["a", "a", "a", "b"])
            TestHome.UI.AddTextNotification(text);
        var seen = new List<string>();
        var message = Canvas.Find("NotificationPanel/TextMessage")!.GetComponent<UIText>()!;
        for (int i = 0; i < 4; i++, home.Seconds(1.5))
            seen.Add(message.Value);
        Assert.Equal(["a", "a", "b", "b"], seen);
        TestHome.UI.AddTextNotification("c");
        Assert.Equal("c", message.Value);
    }

    [Fact]
    public void Five_tips_of_a_kind_at_most_are_seen_and_used_again()
    {
        using var home = new TestHome();
        TestHome.UI.AddNotification(new NotificationContext()).Forget(); // shows nothing but the panel
        var panel = Canvas.Find("NotificationGoodsTipsPanel")!.Transform;
        int Seen() => Enumerable.Range(0, panel.ChildCount).Count(i => panel.GetChild(i).Object.Active);

        for (int i = 0; i < 7; i++)
            TestHome.UI.AddNotification(new GoodsMergeTipsContext("front", "back", 1101001)).Forget();
        TestHome.UI.AddNotification(new KeyTipsContext()).Forget();
        home.Seconds(1);
        Assert.Equal(6, Seen());
        home.Seconds(2);
        Assert.Equal(0, Seen());
        TestHome.UI.AddNotification(new GoodsMergeTipsContext("front", "back", 1101001)).Forget();
        home.Seconds(1);
        Assert.Equal((1, 6), (Seen(), panel.ChildCount));
    }
}
