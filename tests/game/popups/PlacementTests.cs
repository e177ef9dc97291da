using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Popups;

public sealed class PlacementTests : BeachTests
{
    private const int Birch = 1132003;

    [Fact]
    public void The_lower_popup_lies_in_front_and_stands_where_it_was_put()
    {
        var popups = new[] { 3, -2, 5, 0 }.Select(y => (Y: y, View: Open<MarkPopup>())).ToList();
        foreach (var (y, popup) in popups)
            popup.SetPanelPosition(new(1, y, 7), new(10, 20));

        Assert.Equal([5, 3, 0, -2], popups.OrderBy(popup => popup.View.Transform.SiblingIndex).Select(popup => popup.Y));
        Assert.All(popups, popup => Assert.True(Vector3.Distance(new(1.1f, popup.Y + .2f, 0), popup.View.GetLocalPosition()) < 1e-4));

        popups[2].View.SetPanelPosition(new(1, -9, 0), default);
        Assert.Equal(5, popups.MaxBy(popup => popup.View.Transform.SiblingIndex).Y);
    }

    /// <summary>The canvas lies in the board's world and is no larger than a screen, but the camera goes everywhere.</summary>
    [Theory]
    [InlineData(0, 0, 5)]
    [InlineData(25, -9, 9.5f)]
    public void A_tap_beside_a_panel_closes_it_and_one_on_it_does_not(float x, float y, float size)
    {
        Beach.Given.Has(ResourceType.Power, 0);
        Beach.Board!.BoardMovement.Enabled = false;
        var events = new EventRecorder();
        Beach.Board!.BoardCamera.Transform.Position = new(x, y, 0);
        Beach.Board!.BoardCamera.Size = size;
        var popup = Open<FellingTreePopup>();
        popup.SetPanelPosition(new(x, y, 0), default);
        Beach.Seconds(.5);

        Beach.Tap(Beach.Board.BoardCamera.WorldToScreen(popup.Slider.Transform.Position)); // there is no energy for it
        Beach.Seconds(.5);
        Beach.Given.WindowsClosed();
        Assert.True(popup != null);
        Beach.Tap(new Vector2(300, 20));
        Assert.True(popup == null);
        Assert.Single(events, e => e.Id == (int)EventIdDef.SingleGoodsViewUpdate);
    }

    [Fact]
    public void What_goes_leaves_a_picture_that_fades()
    {
        var popup = Open<GridSliderPopup>();
        popup.SetPanelPosition(Vector3.Zero, default);
        popup.FadeOut();
        Beach.Seconds(.05);
        Assert.False(popup.Object.Active);
        Assert.True(Beach.Find("GridSliderPopup")?.GetComponent<CanvasGroup>() is { Alpha: > 0 and < 1 });
        Beach.Seconds(.2);
        Assert.Empty(Beach.Popups);
    }

    private T Open<T>()
        where T : UIObject => Beach.Given.View<T>(Beach.Given.LooseItem(Birch));
}
