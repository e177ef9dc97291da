/*
 * Checks when the game asks for a rating and what the player gets for answering. Moments rewrites
 * the configuration so that three first merges are the occasions, MergeAsks performs such a merge
 * and reports whether the dialog came, and ComeBack takes the focus away and returns it, which is
 * when the reward is paid. An occasion is used up by the merge, even if no dialog follows.
 */
using Hotfix.Game.UI.Rating;
using XlsxConvert.Auto.CommentConf;

namespace Tests.Game.Settings;

public sealed class RatingTests
{
    /// <summary>
    /// The next stage of an item has an id one higher, so this is what merging rope coils makes.
    /// </summary>
    private const int RopeCoils = GoodsIds.RopeCoil + 1;

    /// <summary>The three moments are the first merges of bricks, ropes and twigs.</summary>
    private static GameOptions Moments =>
        new GameOptions { Saved = Given.TasksDone, Level = 9 }.WithRows<CommentConf_Comment_Record>(
            _ => true,
            row => (row.Type, row.Condition) = (1, new[] { GoodsIds.BrickStack, RopeCoils, GoodsIds.Twig + 1 }[row.Id - 1])
        );

    private static bool MergeAsks(WholeGame game, int goodsId)
    {
        // A dialog left open from before would otherwise pass for an answer to this merge.
        game.Given.WindowsClosed();
        game.Given.EmptyBoard();
        // Three equal items lie in a row and the first is dropped on the second to merge them. A
        // false result takes the full three seconds of waiting.
        game.Drag(game.Given.Items(goodsId, Given.Row[..3])[0], Given.Row[1]);
        return game.Try(game.IsOpen<PraiseDialog>, 3);
    }

    private static void ComeBack(WholeGame game)
    {
        game.World.Input.Focus(false);
        game.Seconds(.5);
        game.World.Input.Focus(true);
        game.Seconds(1);
    }

    [Fact]
    public void The_game_asks_once_a_day_and_thanks_when_the_player_is_back()
    {
        using var game = new WholeGame(
            Moments.WithRows<CommentConf_Address_Record>(_ => true, row => row.Address = $"https://example.org/{row.Id}")
        );
        Assert.True(MergeAsks(game, GoodsIds.LooseBrick));
        game.Look("rating");
        int diamonds = game.Player.Diamond;
        game.DoubleTap("ButtonScore");
        game.Seconds(1);
        Assert.Equal(["https://example.org/10001"], game.World.Window.Links);
        // Following the link pays nothing yet; the ten diamonds come with the first return and not
        // again with the second.
        Assert.Equal(diamonds, game.Player.Diamond);
        ComeBack(game);
        ComeBack(game);
        Assert.Equal(diamonds + 10, game.Player.Diamond);

        game.Restart();
        Assert.False(MergeAsks(game, GoodsIds.RopeCoil));
        game.Restart(away: TimeSpan.FromDays(1));
        // A day later the game may ask again, but the rope merge was spent by the attempt just
        // before. Only the twigs are left.
        Assert.False(MergeAsks(game, GoodsIds.RopeCoil));
        Assert.True(MergeAsks(game, GoodsIds.Twig));
        int gold = game.Player.Gold;
        game.Tap("ButtonMakeComplaints");
        ComeBack(game);
        Assert.Equal(gold + 100, game.Player.Gold);
    }

    [Fact]
    public void Without_an_address_the_game_does_not_ask()
    {
        using var game = new WholeGame(Moments);
        Assert.False(MergeAsks(game, GoodsIds.LooseBrick));
        // The occasion with Id 1, the bricks, is noted although no dialog was shown.
        Assert.Equal([1], game.State.Praise.PraiseList);
    }
}
