using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Game.UI.Popup;
using Tests.Game.Goods;

namespace Tests.Game.Popups;

public sealed class PlacementTests : IDisposable
{
    private const int Birch = 1132003;

    private readonly EmptyBoard _board = new();

    public void Dispose() => _board.Dispose();

    [Fact]
    public void The_lower_popup_lies_in_front_and_stands_where_it_was_put()
    {
        var popups = new[] { 3, -2, 5, 0 }.Select(y => (Y: y, View: Open<GridSliderPopup>())).ToList();
        foreach (var (y, popup) in popups)
            popup.SetPanelPosition(new(1, y, 7), new(10, 20));

        Assert.Equal([5, 3, 0, -2], popups.OrderBy(popup => popup.View.Transform.SiblingIndex).Select(popup => popup.Y));
        Assert.All(popups, popup => Assert.True(Vector3.Distance(new(1.1f, popup.Y + .2f, 0), popup.View.GetLocalPosition()) < 1e-4));

        popups[2].View.SetPanelPosition(new(1, -9, 0), default);
        Assert.Equal(3, popups[2].View.Transform.SiblingIndex);
    }

    /// <summary>The canvas lies in the board's world and is no larger than a screen, but the camera goes everywhere.</summary>
    [Theory]
    [InlineData(0, 0, 5)]
    [InlineData(25, -9, 9.5f)]
    public void A_tap_beside_a_panel_closes_it_and_one_on_it_does_not(float x, float y, float size)
    {
        _board.Ground.BoardCamera.Transform.Position = new(x, y, 0);
        _board.Ground.BoardCamera.Size = size;
        var popup = Open<FellingTreePopup>();
        popup.SetPanelPosition(new(x, y, 0), default);
        _board.Seconds(.5);

        _board.Tap(_board.ScreenOf(popup.Slider.Transform)); // there is no energy for it
        Assert.True(popup != null);
        _board.Tap(new(20, 20));
        Assert.True(popup == null);
        Assert.Single(_board.Events, e => e.Id == (int)EventIdDef.SingleGoodsViewUpdate);
    }

    [Fact]
    public void What_goes_leaves_a_picture_that_fades()
    {
        var popup = Open<GridSliderPopup>();
        popup.SetPanelPosition(Vector3.Zero, default);
        popup.FadeOut();
        _board.Seconds(.05);
        Assert.False(popup.Object.Active);
        Assert.True(_board.FindPopup("GridSliderPopup")?.GetComponent<CanvasGroup>() is { Alpha: > 0 and < 1 });
        _board.Seconds(.2);
        Assert.Equal([popup.Object], _board.Popups);
    }

    private T Open<T>()
        where T : UIObject => _board.Await(_board.Ground.CreateSubView<T>(_board.Ground.UIObject, EmptyBoard.NewItem(Birch)))!;
}
