/*
 * Fills an island with one of each kind of goods that may lie there, starts some work on it, and
 * compares what the game holds before and after a restart. The goods come from the game's own
 * table, so new rows are tested without a change here.
 */
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Tests.Game.Activities;
using XlsxConvert.Auto.GoodsConf;

namespace Tests.Game.Player;

public sealed class RestartTests
{
    /// <summary>Covers every module and every kind of goods, including those that are added later.</summary>
    [Theory]
    [InlineData(SceneDef.MainSceneId, GoodsIds.BirchTree)]
    [InlineData(SceneDef.MysterySceneId, GoodsIds.MistWillow)]
    [InlineData(SceneDef.ActivitySceneIdMin, GoodsIds.CocoPalm)]
    public void A_restart_finds_all_that_the_game_held(int sceneId, int tree)
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.WindFestival, level: 20));
        Go();
        game.Given.AllAreasOpen();
        game.Given.EmptyBoard();
        game.Restart();
        // A restart does not bring the player back to the tested island, so each one is followed
        // by this call.
        Go();
        foreach (var goods in GameTables.All<GoodsConf_Goods_Record>().Where(MayLieHere))
        {
            // Fails with the name of the goods when the board is full, as a kind left out would go
            // untested.
            Assert.True(game.Goods.FindEmptySpace(goods.Size, out var cell), $"{goods.Comment} finds no room.");
            game.Goods.AddSingleGoods(goods.Id, cell, isPlayAppearAnim: false, delayTime: 1);
        }
        game.Seconds(2);
        game.Given.WindowsClosed();
        // Collecting a coin and felling a tree add changes made by play to those made by placing
        // goods.
        game.Tap(game.ItemsOf(GoodsIds.CopperPenny)[0]);
        game.Tap(game.ItemsOf(tree)[0]);
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Seconds(15);

        // Taken right before the restart, so that no game time passes between the snapshot and the
        // end of the run.
        var left = new HeldState();
        game.Restart();
        Go();
        Assert.Equal([], left.DifferencesTo(new HeldState()));

        // Does nothing for the main island. The second argument is 0 for the mystery island and
        // the festival's number for the festival island.
        void Go()
        {
            if (sceneId != SceneDef.MainSceneId)
                game.Given.OnIsland(sceneId, sceneId == SceneDef.MysterySceneId ? 0 : FestivalPlay.WindFestival);
        }

        // Islanders come home when keepsakes merge, and the Great Lamp is built.
        bool MayLieHere(GoodsConf_Goods_Record row) =>
            row.Scene.Split('_').Contains($"{sceneId}")
            && (GoodsTypeDef)row.GoodType is not (GoodsTypeDef.Character or GoodsTypeDef.Castle);
    }
}
