using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Popups;

public sealed class TipPopupTests
{
    [Fact]
    public void A_tip_shows_its_lines_in_order_beside_its_point()
    {
        using var game = new WholeGame();
        var owner = game.Given.View<ChainUnlockDialog>(GoodsIds.MoonBulb);
        game.Seconds(.6);
        game.SavePicture("tasks/chain-unlock");
        List<TextProperty> lines = [new(" "), new("A", Color.White, 20, IsAppendEmptyLine: true), new(""), new("B")];
        var tip = game.Await(
            owner.CreateSubView<TipPopup>(owner.Transform, new TipContext(new(""), owner.Transform.Position, lines, IsLeftArrow: false))
        )!;
        game.Step();
        Assert.Equal(["A", "B"], game.TextsOf("TipPopup"));
        Assert.Single(game.FindAll("TipPopup/Split"));
        Assert.InRange(tip.RectBg.AnchoredPosition.X + tip.RectBg.Size.X / 2, -50, 0); // it does not cover what it is about
        Assert.Equal(-.62f * tip.RectBg.Size.Y, tip.RectBg.AnchoredPosition.Y, .1f);
        game.Tap("TipPopup");
        Assert.False(game.IsShown("TipPopup"));

        Assert.True(game.Reads("Moon Bulb"));
        game.DoubleTap(new Vector2(667, 375));
        game.Seconds(.5);
        Assert.Empty(game.Windows);
    }
}
