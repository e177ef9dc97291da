/*
 * Checks how a building site is begun, shown, paid for and completed, with the beach's one worker
 * or with a craftsman. Tests put a site down, then begin it through its popups or directly with
 * StartBuild. What is left to build follows from StartWorkerTime, so tests move that stamp into
 * the past instead of waiting. A second site, the pavilion, is begun whenever the only worker has
 * to be busy.
 */
using Game.Constant;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Sites;

public sealed class BuildingTests : IDisposable
{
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

    private readonly SiteBoard _board = new();

    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    public void Dispose() => _board.Dispose();

    /// <summary>The only worker builds something else.</summary>
    private void KeepWorkerBusy()
    {
        var site = _board.Put(PavilionSite, _further);
        Assert.True(Scene.UseWorker(site.EntityId));
        _board.Goods.StartBuild(site);
        _board.Refresh(site);
    }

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
            _board.Put(Tinker, _beside);
            KeepWorkerBusy();
        }
        // The craftsman and the busy site may have popups of their own, so these are noted before
        // the tested site is added.
        var others = _board.Popups;
        _board.Put(
            BoathouseSite,
            _place,
            site =>
            {
                site.State = state;
                // Zero means that nobody has begun. The boathouse takes 420 seconds, so 100 leaves
                // 320 on the countdown and 420 leaves nothing to show.
                site.SetLongProperty(GoodsPropertyType.StartWorkerTime, begunBefore > 0 ? SiteBoard.Now - begunBefore : 0);
            }
        );
        // Popups come sorted, so the expected name is sorted in as well. A null popup means that
        // the site adds nothing to the others.
        Assert.Equal(popup is null ? others : [.. others.Append(popup).Order()], _board.Popups);
    }

    [Fact]
    public void A_building_is_begun_by_a_tap_and_completes_itself()
    {
        _board.Put(ShedSite, _place);
        _board.Press("MarkPopup", "PanelBG");
        Assert.Equal(["BuildPopup"], _board.Popups);
        _board.Press("BuildPopup", "PanelBG/ButtonSend");
        Assert.Equal(["CountdownPopup"], _board.Popups);
        Assert.Equal(0, Scene.GetCurrentSceneFreeWorkerCount());
        _board.Seconds(8);

        // The worker must be free again once the shed stands.
        Assert.Equal((Shed, 1), (_board.At(_place)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    /// <summary>The popup stood there already when somebody else began.</summary>
    [Theory]
    [InlineData(typeof(BuildPopup))]
    [InlineData(typeof(ActivityBuildPopup))]
    public void What_has_begun_costs_nothing_more(Type popup)
    {
        var site = _board.Put(BoathouseSite, _place, site => site.SetIntProperty(GoodsPropertyType.RemoveWitheredPower, 7));
        var offer = (StartPopup)_board.Open(popup, site);
        _board.Goods.StartBuild(site);
        (int power, int workers) = (Scene.CurrentPower, Scene.GetCurrentSceneFreeWorkerCount());
        offer.OnSendClick();

        Assert.Equal((power, workers, true), (Scene.CurrentPower, Scene.GetCurrentSceneFreeWorkerCount(), offer == null));
    }

    [Fact]
    public void When_all_are_busy_the_player_may_pay_to_have_somebody_back()
    {
        KeepWorkerBusy();
        _board.Player.AddPlayerResources(0, 20);
        var site = _board.Put(BoathouseSite, _place);
        _board.Tap(site);
        _board.Press("BuildPopup", "PanelBG/ButtonSend");
        // The press finds no free worker, so the site must remain unbegun.
        Assert.False(site.HasBegun());

        _board.Press("CountdownPopup", "PanelBG/ButtonPay"); // with the very next tap
        // Paying completes the pavilion, not the boathouse that was tapped, and thereby frees its
        // worker.
        Assert.Equal((Pavilion, 1), (_board.At(_further)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    [Fact]
    public void When_all_are_busy_a_craftsman_may_build()
    {
        _board.Put(Tinker, _beside);
        KeepWorkerBusy();
        _board.Tap(_board.Put(BoathouseSite, _place));
        _board.Press("BuildPopup", "PanelBG/ButtonSend"); // nobody comes
        // The popup must have stayed open after the useless press, or there would be no
        // craftsman's button to press.
        _board.Press("BuildPopup", "PanelBG/ButtonCraftsmenSend");
        _board.Seconds(2);
        // Two seconds are enough for the craftsman where the boathouse otherwise takes 420. The
        // free workers stay at 0 because the pavilion still has the only one.
        Assert.Equal((Boathouse, 0), (_board.At(_place)!.GoodsId, Scene.GetCurrentSceneFreeWorkerCount()));
    }

    [Theory]
    [InlineData(61, false)]
    [InlineData(60, true)]
    [InlineData(-5, true)]
    public void The_last_minute_is_free(int left, bool isBuilt)
    {
        var site = _board.Put(BoathouseSite, _place);
        _board.Goods.StartBuild(site);
        // StartBuild sets a start time of its own, so the stamp is changed after it. With 60 left
        // the start lies 360 seconds back; with -5 it lies 425 back, and the site is overdue.
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, SiteBoard.Now + left - 420);
        _board.Tap(site);
        // A completed building is another entity than its site, so a changed entity in the cell
        // means it was built.
        Assert.Equal(isBuilt, _board.At(_place) != site);
    }

    [Fact]
    public void A_price_is_offered_for_a_moment()
    {
        KeepWorkerBusy();
        // The button is looked up before the event, since Find also returns parts that are not
        // active yet.
        var button = _board.Find("CountdownPopup", "PanelBG/ButtonPay")!;
        GameEvents.Dispatch(EventIdDef.RefreshBuildingToPaymentStatus);
        // The offer still stands after 2.5 seconds and must be gone after 5.5.
        _board.Seconds(2.5);
        Assert.Equal((true, "11"), (button.Active, button.Find("TextPay")!.GetComponent<Text>()!.Value));
        _board.Seconds(3);
        Assert.False(button.Active);
    }

    /// <summary>He vanishes, and whatever is asked of him meanwhile brings nothing of him back.</summary>
    [Fact]
    public void A_craftsman_is_away_while_he_works()
    {
        var tinker = _board.Put(Tinker, _beside);
        Assert.Empty(_board.Popups); // he is fresh
        _board.Put(BoathouseSite, _place);
        _board.Goods.CraftsmenWorking(tinker.EntityId, _place);
        _board.Seconds(.1);
        // A refresh and a click reach him while he is away. Either could show his picture or popup
        // again, so both must be ignored until the work is done.
        _board.Refresh(tinker);
        // The event is sent directly because Tap would let a whole second pass, and he should
        // still be at work when his picture is checked.
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GoodsClick, tinker.EntityId);
        _board.Seconds(.1);
        Assert.False(_board.PictureOf(tinker).Active);
        Assert.Equal(["CountdownPopup"], _board.Popups);

        _board.Seconds(5);
        Assert.True(_board.PictureOf(tinker).Active);
        Assert.Equal(["CraftsmenSliderPopup"], _board.Popups);
    }
}
