/*
 * Taps inside the buddy panel at controls and at bare points, which must leave it open, then
 * closes it in one of two ways.
 */
using System.Numerics;
using Hotfix.Game.UI.Home;

namespace Tests.Game.Home;

public sealed class SmallDialogTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_friends_window_closes_only_by_its_button_or_a_tap_beside_it(bool byButton)
    {
        using var game = new WholeGame();
        game.Given.View<BuddyPanel>();
        game.Tap("ShopPanel/RefreshButton");
        game.Tap("ShopPanel/Tab2");
        game.Tap(new Vector2(667, 375));
        game.Tap(new Vector2(280, 375));
        game.Seconds(1);
        Assert.True(game.IsOpen<BuddyPanel>());

        // The second tap may land while the panel is already closing, and must not keep it open.
        game.DoubleTap(byButton ? game.PointOf("ShopPanel/ButtonClose") : new(60, 375));
        game.Until(() => !game.IsOpen<BuddyPanel>());
    }
}
