using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Popups;

public sealed class CountdownTests : BeachTests
{
    private const string Template = "Assets/Bundles/UI/UICommon/Kit/Countdown.prefab";
    private const int Birch = 1132003;

    [Theory]
    [InlineData(59, "00:59", 135)]
    [InlineData(3599, "59:59", 135)]
    [InlineData(3600, "01:00:00", 176)]
    [InlineData(90000, "25:00:00", 176)] // a day is not left out
    public void Time_reads_the_same_whether_it_stands_or_runs(int seconds, string text, float width)
    {
        var item = Beach.Await(Beach.Board!.CreateSubView<TimeCountdownItem>(Beach.Board!.UIObject, Template))!;
        (string, float) Shown() => (item.TextTime.Value, item.RectBg.Size.X);

        item.InitTime(seconds, isRefreshUI: true);
        Assert.Equal((text, width), Shown());
        item.InitTime(0, isRefreshUI: true);
        item.InitTimeCountdown(ServerClock.Now + seconds, null);
        Assert.Equal((text, width), Shown());
    }

    [Fact]
    public void A_countdown_ends_once_and_may_begin_again_from_its_end()
    {
        var item = Beach.Await(Beach.Board!.CreateSubView<TimeCountdownItem>(Beach.Board!.UIObject, Template))!;
        var ticks = new List<long>();
        int ends = 0;
        item.SetTickListener(ticks.Add);
        item.InitTimeCountdown(
            ServerClock.Now + 2,
            () =>
            {
                if (++ends == 1)
                    item.InitTimeCountdown(ServerClock.Now + 1, () => ends++);
            }
        );
        Beach.Seconds(6);

        Assert.Equal([2, 1, 1], ticks);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void A_cut_runs_down_until_the_countdown_goes_on()
    {
        var item = Beach.Await(Beach.Board!.CreateSubView<TimeCountdownItem>(Beach.Board!.UIObject, Template))!;
        item.PlayTimeReduce(1000, 900);
        Beach.Seconds(1);
        Assert.NotEqual("16:40", item.TextTime.Value);

        item.InitTimeCountdown(ServerClock.Now + 100, null);
        Beach.Seconds(.3); // the time-reduce animation would still be running
        Assert.Equal("01:40", item.TextTime.Value);
    }

    [Theory]
    [InlineData(0, 3, false, false)] // free work shows no time
    [InlineData(590, 600, true, true)]
    [InlineData(500, 600, true, false)]
    public void The_end_of_a_felling_is_free(int passed, int work, bool showsTime, bool isFree)
    {
        var popup = Open(work, passed);
        Assert.Equal((showsTime, isFree), (popup.Countdown.Object.Active, popup.ButtonFree.Active));
    }

    /// <summary>The popup is reused for the next round of felling.</summary>
    [Fact]
    public void A_cut_that_ends_the_work_leaves_the_free_button_alive()
    {
        var popup = Open(600, 580);
        int freed = 0;
        popup.OnFreeButtonClick(() => freed++);
        popup.PlayTimeReduceAnimation(1800);
        popup.OnFreeClick();
        Assert.Equal(0, freed);
        _tree.SetIntProperty(GoodsPropertyType.WorkTime, 0);
        popup.TimeReduceComplete();
        Assert.False(popup.IsVisible());

        _tree.SetIntProperty(GoodsPropertyType.WorkTime, 10);
        _tree.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        popup.SetVisible(true);
        popup.UpdateView();
        popup.OnFreeClick();
        Assert.Equal((1, false), (freed, popup.IsVisible()));
    }

    private GoodsEntity _tree = null!;

    private WorkerCountDownPopup Open(int work, int passed)
    {
        _tree = Beach.Given.LooseItem(Birch);
        _tree.SetIntProperty(GoodsPropertyType.WorkTime, work);
        _tree.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now - passed);
        var popup = Beach.Given.View<WorkerCountDownPopup>(_tree);
        popup.UpdateView();
        return popup;
    }
}
