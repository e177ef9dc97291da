/*
 * Checks that badge values add up from child to parent, that listeners hear of changes in batches,
 * and that dots from the server reach the right badges. The constructor registers listeners that
 * write into one shared list. Report empties that list, lets the loop run and returns what came
 * in, so each call shows only the changes since the one before.
 */
using Clientproto;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Ostrel.Core.Loggers;
using Tests.Framework;
using Tests.Game.Core;

namespace Tests.Game.Player;

public sealed class BadgeTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _reported = [];

    public BadgeTests()
    {
        // A listener goes by id and may come before its badge: ShopWindowTab_1 is created only
        // later, in a test.
        foreach (
            string badge in new[] { BadgeIdDef.HomeShopButton, BadgeIdDef.ShopWindowTab, "ShopWindowTab_1", BadgeIdDef.HomeMailButton }
        )
            Badges.AddValueChangedListener(badge, value => _reported.Add($"{badge} {value}"));
        // Drops whatever the start itself reports, so that tests begin with an empty list.
        Report();
    }

    private static BadgeModule Badges => HotfixApp.GetModule<BadgeModule>();

    public void Dispose() => _game.Dispose();

    private string[] Report()
    {
        _reported.Clear();
        // Values are reported while the loop runs, not when they are set. Without this step the
        // list would stay empty.
        _game.Loop.Seconds(.25);
        return [.. _reported.Order()];
    }

    [Fact]
    public void A_button_lights_up_for_everything_behind_it()
    {
        var shop = Badges.Tree.GetNode(BadgeIdDef.ShopWindowTab)!;
        shop.SetValue(1);
        Assert.Equal(["HomeShopButton 1", "ShopWindowTab 1"], Report());
        // Setting the same value again is not a change.
        shop.SetValue(1);
        Assert.Empty(Report());

        // When a badge's last child is removed, it shows its own value again.
        shop.AddChild(Badges.Tree.CreateNode("ShopWindowTab_1")).SetValue(2);
        shop.AddChild(Badges.Tree.CreateNode("ShopWindowTab_2")).SetValue(3);
        // A badge with children shows their sum, so it refuses a value of its own.
        Assert.Throws<InvalidOperationException>(() => shop.SetValue(1));
        // The sum is 2 + 3; the badge's own 1 does not count while it has children.
        // ShopWindowTab_2 is missing only because nobody listens to it.
        Assert.Equal(["HomeShopButton 5", "ShopWindowTab 5", "ShopWindowTab_1 2"], Report());
        Badges.Tree.DestroyNode("ShopWindowTab_1");
        Assert.Equal(["HomeShopButton 3", "ShopWindowTab 3"], Report());
        Badges.Tree.DestroyNode("ShopWindowTab_2");
        Assert.Equal(["HomeShopButton 1", "ShopWindowTab 1"], Report());
    }

    [Fact]
    public void Children_that_are_added_by_id_count_until_they_are_removed()
    {
        var mail = Badges.Tree.RequireNode(BadgeIdDef.MailWindow);
        mail.GetOrAddChild("letter").SetValue(2);
        Assert.Same(mail.GetChild("letter"), mail.GetOrAddChild("letter"));
        Assert.Throws<InvalidOperationException>(() => mail.AddChild("letter"));
        // The child was added under a plain id, and its value still climbs to the button above the
        // mail window.
        Assert.Equal(["HomeMailButton 2"], Report());
        Assert.Equal((true, false), (mail.RemoveChild("letter"), mail.RemoveChild("letter")));
        Assert.Equal(["HomeMailButton 0"], Report());
    }

    [Fact]
    public void Removing_a_listener_removes_all_its_registrations_and_no_others()
    {
        Badges.AddValueChangedListener(BadgeIdDef.HomeMailButton, Listen);
        // Registered twice on purpose: a single removal has to take away both, yet leave the
        // constructor's listener on the same badge.
        Badges.AddValueChangedListener(BadgeIdDef.HomeMailButton, Listen);
        Badges.RemoveValueChangedListener(BadgeIdDef.HomeMailButton, Listen);
        Badges.Tree.SetValue(BadgeIdDef.MailWindow, 2);
        Assert.Equal(["HomeMailButton 2"], Report());

        void Listen(int value) => _reported.Add("removed");
    }

    [Fact]
    public void What_changes_during_a_report_comes_with_the_next()
    {
        Badges.AddValueChangedListener(BadgeIdDef.HeroWindow, _ => Badges.Tree.GetNode(BadgeIdDef.MailWindow)!.SetValue(4));
        Badges.Tree.GetNode(BadgeIdDef.HeroWindow)!.SetValue(1);
        // The change was made while values were being reported, so it is held back for the next
        // round instead of being added to this one.
        Assert.Empty(Report());
        Assert.Equal(["HomeMailButton 4"], Report());
    }

    [Fact]
    public void The_server_has_dots_of_its_own()
    {
        using var log = new LogRecorder(LogLevelDef.Warning);
        Badges.LoadRedPoint(
            new Dictionary<int, RedPointInfo>
            {
                [1] = new() { HasRedPoint = true },
                [3] = new(),
                [7] = new(),
            }
        );
        // Type 7 is unknown and gives a warning even though its dot is off; the others are still
        // applied.
        Assert.Equal(["Warning Game: Unhandled RedPointType: 7"], log.Lines);
        Assert.Equal((1, 0), (Badges.GetValue(BadgeIdDef.HomeMailButton), Badges.GetValue(BadgeIdDef.HomeShopButton)));
        Assert.Throws<BadgeIdInvalidException>(() => Badges.GetValue(BadgeIdDef.Root));
        // Reading a badge that does not exist throws instead of returning 0.
        Assert.Throws<BadgeTreeNodeNotFoundException>(() => Badges.GetValue("OrderListItem_5"));
    }
}
