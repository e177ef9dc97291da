using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Popups;

public sealed class FinishNowTests : BeachTests
{
    private const int BoathouseSite = 1102051;

    private readonly List<string> _chosen = [];
    private GoodsEntity _site = null!;

    private CompleteImmediately Open(int left)
    {
        _site = Beach.Given.Item(BoathouseSite, new(-5, -2));
        _site.SetIntProperty(GoodsPropertyType.WorkTime, left);
        _site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        var dialog = Beach.Given.View<CompleteImmediately>(_site);
        dialog.SetCompleteCallBack(() => Choose("complete"));
        dialog.SetStopCallBack(() => Choose("stop"));
        dialog.SetPlayAdCallback(seconds => Choose($"cut {seconds}"));
        return dialog;
    }

    private Task Choose(string choice)
    {
        _chosen.Add(choice);
        return Task.CompletedTask;
    }

    [Theory]
    [InlineData(61, 2)]
    [InlineData(600, 9)]
    [InlineData(3600, 38)]
    public void Time_is_paid_for_once_however_often_the_button_is_tapped(int left, int price)
    {
        var dialog = Open(left);
        Beach.Given.Has(ResourceType.Diamond, 0);
        Assert.Equal($"{price}", dialog.TextNumber.Value);
        dialog.OnBtnCompleteClick();
        Beach.Tap("RechargeShopPanel/ButtonClose");
        Assert.Empty(_chosen); // too few diamonds
        Beach.Player.AddPlayerResources(0, 100);
        dialog.OnBtnCompleteClick();
        dialog.OnBtnCompleteClick();
        dialog.OnBtnStopClick();
        Beach.Seconds(1);

        Assert.Equal(["complete"], _chosen);
        Assert.Equal((100 - price, true), (Beach.Player.Diamond, dialog == null));
    }

    [Fact]
    public void The_last_minute_costs_nothing()
    {
        var dialog = Open(62);
        Assert.Equal((true, false), (dialog.ButtonComplete.Active, dialog.ButtonFreeComplete.Active));
        Beach.Seconds(2.5);
        Assert.Equal((false, true), (dialog.ButtonComplete.Active, dialog.ButtonFreeComplete.Active));
        dialog.OnBtnFreeCompleteClick();
        Assert.Equal(["complete"], _chosen);
        Assert.True(dialog == null);
    }

    [Fact]
    public void A_video_promises_what_it_gives()
    {
        var dialog = Open(3602);
        Assert.Equal((true, "-30 min"), (dialog.ButtonAdvance.Active, dialog.TextAdvance.Value));
        Beach.Seconds(3);
        Assert.Equal("-15 min", dialog.TextAdvance.Value);
        _site.SetIntProperty(GoodsPropertyType.WorkTime, 119);
        dialog.Countdown.InitTimeCountdown(_site.GetEndTime(), null);
        Assert.False(dialog.ButtonAdvance.Active); // no longer worth it
    }

    [Fact]
    public void The_time_promised_before_the_video_runs_down_once_the_window_no_longer_hides_it()
    {
        Options = new() { AsksPlayer = true };
        var dialog = Open(3602);
        dialog.OnBtnAdClick();
        Beach.Seconds(4);
        Assert.Equal("-15 min", dialog.TextAdvance.Value); // what a video promises by now
        Beach.Until(() => _chosen.Count > 0);
        Assert.Equal((true, "cut 1800"), (dialog == null, Assert.Single(_chosen)));
    }

    [Fact]
    public void It_closes_when_the_time_is_up()
    {
        var dialog = Open(2);
        Beach.Seconds(4);
        Assert.True(dialog == null);
        Assert.Empty(_chosen);
    }
}
