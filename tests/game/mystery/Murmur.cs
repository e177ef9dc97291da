using Clientproto;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Game.Mystery;

/// <summary>What the tests of Murmur Isle share.</summary>
internal static class Murmur
{
    public const int MoonShoot = 2201002,
        MoonBud = 2201003,
        PaperSheet = 2202001,
        StarClock = 2203005,
        MistChest = 2207001;

    public static readonly GameOptions Reachable = new() { Level = 6, Saved = Given.TasksDone };

    /// <summary>Cells of the first area that touch each other in this order.</summary>
    public static readonly Cell[] Row = [new(-8, -5), new(-8, -4), new(-8, -3)];

    /// <summary>Travels by pointer, through the travel dialog.</summary>
    public static void TravelTo(this WholeGame game, int sceneId)
    {
        game.Tap("ButtonGoTo");
        game.Tap($"TravelItem{sceneId}/Button");
        game.Until(() => game.Island.CurrentSceneId == sceneId, 40);
        game.UntilIsland();
    }

    /// <summary>Restarts and travels back, because every start begins on the main island.</summary>
    public static void RestartOnMurmur(this WholeGame game, TimeSpan away = default)
    {
        game.Restart(away);
        game.CloseWindows();
        game.TravelTo(SceneDef.MysterySceneId);
    }

    /// <summary>The first visit, as if the server had kept this record for the island.</summary>
    public static void ArriveWith(this WholeGame game, ViceIsland record)
    {
        var island = LocalServer.Starter.NewIsland(SceneDef.MysterySceneId);
        island.ViceIsland = record;
        game.Mishaps = command => command == ID.GetSceneInfo ? new() { Reply = new S2C_GetSceneInfo { Scene = island } } : null;
        game.Given.OnMurmurIsle();
        game.Mishaps = null;
    }

    /// <summary>Lays three items of a kind in the <see cref="Row"/> and merges them by a drag.</summary>
    public static void MergeThree(this WholeGame game, int goodsId)
    {
        game.Given.Items(goodsId, Row);
        game.Drag(Row[0], Row[1]);
        game.Seconds(1);
    }

    /// <summary>Makes two of the next kind.</summary>
    public static void MergeFive(this WholeGame game, int goodsId)
    {
        game.Goods.FindNearBySpace(Row[0], 5, out var cells);
        var five = game.Given.Items(goodsId, cells);
        game.Goods.GMMerge(cells[0], five[0], five);
    }

    /// <summary>Recycles the windows that have opened by themselves, and those queued behind them.</summary>
    public static void CloseWindows(this WholeGame game)
    {
        while (game.Try(() => game.Windows.Count > 0, 2))
        {
            game.Window<Hotfix.Engine.Views.UIPanel>()!.Recycle();
            game.Step();
        }
    }

    public static AreaState StateOf(this WholeGame game, int areaId) => game.Module<AreaModule>().GetArea(areaId)!.State;
}
