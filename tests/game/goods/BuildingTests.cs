/*
 * Follows a building site from its first popup to the finished building, with the worker, a
 * craftsman, a payment or the free last minute as ways to get there. The scene has one worker, so
 * KeepWorkerBusy is enough to bring about every case in which nobody is free. StartWorkerTime on
 * the site, compared with the server's clock, decides how much work is left, and tests set it back
 * instead of waiting. On completion the site's entity gives way to another with the building's id.
 */
using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Goods;

public sealed class BuildingTests : BeachTests
{
    /// <summary>
    /// Each site is followed by the building that it turns into.
    /// </summary>
    private const int ShedSite = 1101051,
        Shed = 1101004,
        BoathouseSite = 1102051,
        Boathouse = 1102006,
        PavilionSite = 1108051,
        Pavilion = 1108007,
        Tinker = 1163001;
    private static readonly Cell _place = new(-5, -2),
        _beside = new(-5, 0),
        _further = new(-7, -2);

    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    /// <summary>Keeps the only worker busy at another site.</summary>
    private void KeepWorkerBusy()
    {
        var site = Beach.Given.Item(PavilionSite, _further);
        // The worker has to be taken before the work begins. Were he not free, the tests built on
        // this would check the wrong case, so it is asserted.
        Assert.True(Scene.UseWorker(site.EntityId));
        Beach.Goods.StartBuild(site);
        Beach.Given.Refreshed(site);
    }

    /// <summary>
    /// Work on this site takes 420 seconds. Begun 100 seconds ago it shows the countdown, even with
    /// a craftsman at hand, and begun 420 seconds ago it shows nothing more. Zero stands for work
    /// that has not begun.
    /// </summary>
    [Theory]
    [InlineData(GoodsState.Normal, 0, false, "MarkPopup")]
    [InlineData(GoodsState.Normal, 0, true, "CraftsmenMarkPopup")]
    [InlineData(GoodsState.Normal, 100, true, "CountdownPopup")]
    [InlineData(GoodsState.Normal, 420, false, null)] // over, and the building comes in the next moment
    [InlineData(GoodsState.Unactivated, 0, false, null)]
    public void A_site_tells_what_can_be_done(GoodsState state, int begunBefore, bool needsCraftsman, string? popup)
    {
        if (needsCraftsman)
        {
            Beach.Given.Item(Tinker, _beside);
            KeepWorkerBusy();
        }
        // The busy site and the craftsman may have popups of their own, so only what the new site
        // adds is compared. The expected names are sorted because lists are compared by position.
        var others = Beach.Popups;
        Beach.Given.Item(
            BoathouseSite,
            _place,
            site =>
            {
                site.State = state;
                site.SetLongProperty(GoodsPropertyType.StartWorkerTime, begunBefore > 0 ? ServerClock.Now - begunBefore : 0);
            }
        );
        Assert.Equal(popup is null ? others : [.. others.Append(popup).Order()], Beach.Popups);
    }

    [Fact]
    public void A_building_is_begun_by_a_tap_and_completes_itself()
    {
        Beach.Given.Item(ShedSite, _place);
        Beach.Tap("MarkPopup/PanelBG");
        Beach.Seconds(1);
        Assert.Equal(["BuildPopup"], Beach.Popups);
        Beach.Tap("BuildPopup/PanelBG/ButtonSend");
        Beach.Seconds(1);
        Assert.Equal(["CountdownPopup"], Beach.Popups);
        // The worker is taken while the shed is being built and is free again once it stands.
        Assert.Equal(0, Scene.GetCurrentSceneFreeWorkerCount());
        Beach.Seconds(8);

        Assert.Equal((Shed, 1), (Beach.At(_place)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    [Fact]
    public void A_building_completes_although_its_time_runs_out_before_the_countdown_opens()
    {
        Beach.Given.Item(ShedSite, _place);
        Beach.Tap("MarkPopup/PanelBG");
        Beach.Seconds(1);
        Beach.Tap("BuildPopup/PanelBG/ButtonSend");
        // The clock jumps with no frame after the tap, so the work is over before the countdown
        // popup has had a chance to open.
        Beach.World.Time.Now += TimeSpan.FromMinutes(10);
        Beach.Seconds(2);
        Assert.Equal((Shed, 1), (Beach.At(_place)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    /// <summary>The popup was already open when the work was started by other means.</summary>
    [Theory]
    [InlineData(typeof(BuildPopup))]
    [InlineData(typeof(ActivityBuildPopup))]
    public void What_has_begun_costs_nothing_more(Type popup)
    {
        // A price of 7 power makes a second payment visible in the comparison below.
        var site = Beach.Given.Item(BoathouseSite, _place, site => site.SetIntProperty(GoodsPropertyType.RemoveWitheredPower, 7));
        var offer = (StartPopup)Beach.Given.View(popup, site)!;
        // Begins the work behind the back of the open popup, whose button is then pressed as if
        // nothing had happened.
        Beach.Goods.StartBuild(site);
        (int power, int workers) = (Scene.CurrentPower, Scene.GetCurrentSceneFreeWorkerCount());
        offer.OnSendClick();

        Assert.Equal((power, workers, true), (Scene.CurrentPower, Scene.GetCurrentSceneFreeWorkerCount(), offer == null));
    }

    [Fact]
    public void When_all_are_busy_the_player_may_pay_to_have_somebody_back()
    {
        KeepWorkerBusy();
        var site = Beach.Given.Item(BoathouseSite, _place);
        Beach.Tap(site);
        Beach.Seconds(1);
        Beach.Tap("BuildPopup/PanelBG/ButtonSend");
        Beach.Seconds(1);
        // With nobody free, pressing the button begins nothing. It leads to the offer to pay at
        // the busy site.
        Assert.False(site.HasBegun());

        Beach.Tap("CountdownPopup/PanelBG/ButtonPay");
        Beach.Seconds(1); // with the very next tap
        // Paying completes the pavilion, and that is what sets its worker free. The boathouse is
        // not begun by it.
        Assert.Equal((Pavilion, 1), (Beach.At(_further)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    [Fact]
    public void When_all_are_busy_a_craftsman_may_build()
    {
        Beach.Given.Item(Tinker, _beside);
        KeepWorkerBusy();
        Beach.Given.Item(BoathouseSite, _place);
        var camera = Beach.Board!.BoardCamera;
        // Moves the camera so that the site lies at screen point (1190, 300), far to the right,
        // where its popup comes close to the buttons at the edge.
        Beach.PanTo(Beach.WorldOf(_place) - camera.ScreenToWorld(new(1190, 300)) + camera.ScreenToWorld(new(667, 375)));
        Beach.Tap(Beach.FindPoint(_place)!.Value);
        Beach.Seconds(2);
        // Vector2.One is the upper right corner of the button, so X is where it ends.
        float right = Beach.ScreenPoint(Beach.Find("BuildPopup/PanelBG/ButtonCraftsmenSend")!, Vector2.One).X;
        Assert.True(right < ScreenSize.Width - 100, $"His button ends at {right}, under those at the edge of the screen.");
        Beach.Tap("BuildPopup/PanelBG/ButtonSend");
        Beach.Seconds(1); // nobody comes
        Beach.Tap("BuildPopup/PanelBG/ButtonCraftsmenSend");
        Beach.Seconds(1);
        Beach.Seconds(2);
        // The boathouse stands long before its 420 seconds are over, and the free workers are
        // still 0, as the worker has stayed at the pavilion.
        Assert.Equal((Boathouse, 0), (Beach.At(_place)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    [Theory]
    [InlineData(61, false)]
    [InlineData(60, true)]
    [InlineData(-5, true)]
    public void The_last_minute_is_free(int left, bool isBuilt)
    {
        var site = Beach.Given.Item(BoathouseSite, _place);
        Beach.Goods.StartBuild(site);
        // Work ends at its start plus 420 seconds, so this leaves exactly the given number. With
        // 61 left, the start lies 359 seconds back.
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now + left - 420);
        Beach.Tap(site);
        Beach.Seconds(1);
        // Completion puts another entity in the cell, so the site is gone exactly when it has been
        // built.
        Assert.Equal(isBuilt, Beach.At(_place) != site);
    }

    /// <summary>No popup stands higher than the buttons over a large site.</summary>
    [Theory]
    [InlineData(GoodsIds.QuarryRest)]
    [InlineData(GoodsIds.GreatLampSite)]
    public void The_button_over_a_large_site_can_be_tapped_up_to_its_top(int siteId)
    {
        var site = Beach.Given.Item(siteId, _further);
        Beach.Goods.StartBuild(site);
        // Leaves 30 seconds whatever the site's own work time is, which is within the free last
        // minute. The popup has to be refreshed, as the property was changed directly.
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now + 30 - site.GetIntProperty(GoodsPropertyType.WorkTime));
        Beach.Given.Refreshed(site);
        Beach.PanTo("CountdownPopup/ButtonFree");
        // Taps in the middle of the width but at 95 percent of the height, where something lying
        // over the button would catch the tap.
        Beach.Tap(Beach.ScreenPoint(Beach.Find("CountdownPopup/ButtonFree")!, new(.5f, .95f)));
        Beach.Seconds(1);
        Assert.NotEqual(siteId, Beach.At(_further)?.GoodsId);
    }

    [Fact]
    public void A_price_is_offered_for_a_moment()
    {
        KeepWorkerBusy();
        var button = Beach.Find("CountdownPopup")!.Find("PanelBG/ButtonPay")!;
        GameEvents.Dispatch(EventIdDef.RefreshBuildingToPaymentStatus);
        // The price is still there after 2.5 seconds and gone after 5.5.
        Beach.Seconds(2.5);
        Assert.Equal((true, "11"), (button.Active, button.Find("TextPay")!.GetComponent<Text>()!.Value));
        Beach.Seconds(3);
        Assert.False(button.Active);
    }

    /// <summary>"Show me" has brought the tree to the middle of the screen, where the camera then shows the busy site.</summary>
    [Theory]
    [InlineData(.6)]
    [InlineData(1.5)]
    public void Who_presses_again_for_a_worker_pays_nothing(double pause)
    {
        // Enough to pay the 11 diamonds that this busy site costs, so an unchanged sum means that
        // nothing was bought and not that it was unaffordable.
        Beach.Given.Has(ResourceType.Diamond, 100);
        KeepWorkerBusy();
        var tree = Beach.Given.Item(GoodsIds.BirchTree, _place);
        Beach.Board!.MoveSceneToLookGoods(tree);
        Beach.Seconds(3);
        Beach.Tap(Beach.FindPoint(_place)!.Value);
        Beach.Seconds(1);
        // The point is taken once, so the second tap lands on the same spot of the screen even if
        // something else has come to lie there.
        var button = Beach.PointOf("FellingTreePopup/ButtonFelling");
        Beach.Tap(button);
        Beach.Seconds(pause);
        Beach.Tap(button);
        Beach.Seconds(.5);
        Assert.Equal(100, Beach.Player.Diamond);
    }

    /// <summary>The craftsman is hidden, and neither a tap nor a refresh brings his popups back.</summary>
    [Fact]
    public void A_craftsman_is_away_while_he_works()
    {
        var tinker = Beach.Given.Item(Tinker, _beside);
        Assert.Empty(Beach.Popups); // an unused craftsman has no bar
        Beach.Given.Item(BoathouseSite, _place);
        Beach.Goods.CraftsmenWorking(tinker.EntityId, _place);
        Beach.Seconds(.1);
        Beach.Given.Refreshed(tinker);
        // Raised directly, because a hidden craftsman offers no picture to tap.
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GoodsClick, tinker.EntityId);
        Beach.Seconds(.1);
        Assert.False(Beach.PictureOf(tinker).Active);
        // The only popup is the countdown of the site. His own is not among them until he is back.
        Assert.Equal(["CountdownPopup"], Beach.Popups);

        Beach.Seconds(5);
        Assert.True(Beach.PictureOf(tinker).Active);
        Assert.Equal(["CraftsmenSliderPopup"], Beach.Popups);
    }
}
