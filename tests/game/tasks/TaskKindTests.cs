using Clientproto;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Tests.Game.Orders;
using XlsxConvert.Auto.TaskConf;
using static Tests.GoodsIds;

namespace Tests.Game.Tasks;

/// <summary>Every kind of task in the shipped table is counted by the action that it names, done by pointer.</summary>
public sealed class TaskKindTests
{
    private static readonly Cell _place = Given.Row[1];

    /// <summary>What the player does, the goods or level that it is about, and how much it counts.</summary>
    private static readonly Dictionary<TaskType, (Action<WholeGame> Act, int Condition, int Count)> _cases = new()
    {
        [TaskType.MergeGoods] = (game => game.Merge(BrickStack), BrickArch, 1),
        [TaskType.Merge5Goods] = (game => game.Merge(count: 5), BrickStack, 1),
        [TaskType.FinishOrder] = (CookTart, 0, 1),
        [TaskType.UseCoin] = (BuySeeds, 0, 30),
        [TaskType.ClearMist] = (LiftFog, 0, 1),
        [TaskType.Felling] = (game => Fell(game, BirchTree, rounds: 1), BirchTree, 1),
        [TaskType.FellingTree] = (game => Fell(game, DriftwoodPile, rounds: 2), DriftwoodPile, 1),
        [TaskType.GoblinType] = (game => Fell(game, BirchTree, rounds: 1), 0, 1),
        [TaskType.PowerConsume] = (game => Fell(game, BirchTree, rounds: 1), 0, 3),
        [TaskType.OpenBox] = (OpenChest, DriftwoodChest, 1),
        [TaskType.CollectGoods] = (StoreOats, OatSheaf, 1),
        [TaskType.BuildingGoods] = (BuildFarmhouse, 1101007, 1),
        [TaskType.GoodsDig] = (Dig, HoneyQuarry, 1),
        [TaskType.UseCastle] = (LightLamp, TheGreatLamp, 1),
        [TaskType.SceneLevel] = (game => game.Given.Exp(400), 6, 1),
    };

    public static TheoryData<TaskType> Types => [.. _cases.Keys];

    [Theory]
    [MemberData(nameof(Types))]
    public void A_task_is_counted_by_its_action(TaskType type)
    {
        using var game = new WholeGame(new() { Level = 5, Saved = state => OpenAllTasks(state, type) });
        game.Given.EmptyBoard();
        var rows = RowsOf(type);
        var before = rows.ConvertAll(row => Progress(game, row));
        var (act, condition, count) = _cases[type];
        act(game);
        game.Restart();
        var expected = rows.Select(
            (row, i) => row.Condition == 0 || row.Condition == condition ? Math.Min(count, row.Quantity) : before[i]
        );
        Assert.Equal(expected, rows.Select(row => Progress(game, row)));
        Assert.NotEqual(before, expected);
    }

    /// <summary>The all-clear task and the login goal need no action; the tests of daily tasks and goals claim them.</summary>
    [Fact]
    public void Every_kind_in_the_table_has_its_case()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        Assert.Equal(
            [TaskType.FinishAllTasks, TaskType.Register],
            Enum.GetValues<TaskType>().Except(_cases.Keys).Where(type => RowsOf(type).Count > 0)
        );
    }

    private static List<TaskConf_task_Record> RowsOf(TaskType type) =>
        TaskTable.RowsOfKind(1, 2, 3, 4, 5).FindAll(row => (TaskType)row.Type == type && row.Scene == SceneDef.MainSceneId);

    private static void OpenAllTasks(SetData state, TaskType type)
    {
        Given.TasksDone(state);
        var rows = RowsOf(type).ToLookup(row => row.Kind, row => row.Id);
        foreach (int taskId in rows[MainTaskModule.MainTaskType])
            Given.MainTask(state, taskId);
        TaskPlay.DailyTasks(state, day: 1, [.. rows[DailyTaskModule.TaskKindType].Select(taskId => (taskId, 0))]);
    }

    private static int Progress(WholeGame game, TaskConf_task_Record row) =>
        row.Kind switch
        {
            MainTaskModule.MainTaskType => game.CountOf(row.Id),
            DailyTaskModule.TaskKindType => game.Module<DailyTaskModule>().GetCurrentTasks()[row.Id].Count,
            _ => game.Module<GameTaskModule>().GetGameTaskProgress(row.Id),
        };

    private static void CookTart(WholeGame game)
    {
        game.WithTartOrdered();
        game.Tap("OrderShowPopup/PanelBG");
        game.Tap("ButtonMake");
        game.Restart(TimeSpan.FromMinutes(4));
        game.Tap(game.ItemsOf(Tansy).Single());
        game.Tap("ButtonComplete1");
        game.Seconds(1);
    }

    private static void BuySeeds(WholeGame game)
    {
        game.Given.OpenAreas(102);
        game.Tap("ButtonShop");
        game.Seconds(1);
        var offer = game.FindAll("ShopPanel/ItemName").Single(name => game.TextsOf(name).Contains("Oat Seeds")).Transform.Parent!.Object;
        game.Tap(offer.Find("PurchaseButton")!);
    }

    private static void LiftFog(WholeGame game)
    {
        game.Given.Has(ResourceType.Key, 1);
        game.PanTo("KeyPopup");
        game.Tap("KeyPopup/ButtonSend");
    }

    private static void Fell(WholeGame game, int treeId, int rounds)
    {
        var tree = game.Given.Item(treeId, _place);
        for (int round = 0; round < rounds; round++)
        {
            game.Tap(tree);
            game.Tap("FellingTreePopup/ButtonFelling");
            game.Skip(TimeSpan.FromMinutes(2));
            if (game.Windows.Count == 0)
                game.Tap("GoodsShowDropPopup/PanelBG");
            game.Seconds(2);
        }
    }

    private static void OpenChest(WholeGame game)
    {
        game.Tap(game.Given.Item(DriftwoodChest, _place));
        game.Tap("BoxOpenDialog/ButtonGreen");
        game.Seconds(2);
    }

    private static void StoreOats(WholeGame game)
    {
        game.Tap(game.Given.Item(OatSheaf, _place));
        if (game.Try(() => game.IsShown("GoodsCollectConfirmPopup"), 1))
            game.Tap("GoodsCollectConfirmPopup/ButtonSend");
        game.Seconds(1);
    }

    private static void BuildFarmhouse(WholeGame game)
    {
        game.Given.Item(FarmhouseSite, _place);
        game.Tap("MarkPopup/PanelBG");
        game.Tap("BuildPopup/ButtonSend");
        game.Seconds(1);
        game.Skip(TimeSpan.FromMinutes(20));
        game.Seconds(2);
    }

    private static void LightLamp(WholeGame game)
    {
        var lamp = game.Given.Item(TheGreatLamp, new(-7, -1));
        game.Module<CastleOperationModule>().AddCastleEntity(lamp.EntityId);
        game.Tap(lamp);
        game.Tap("CastleProductPopup/ButtonSend");
        game.Seconds(5);
    }

    private static void Dig(WholeGame game)
    {
        game.Given.OpenAreas(102, 103);
        var quarry = game.ItemsOf(HoneyQuarry).Single();
        game.Tap(quarry);
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Seconds(2.2);
        game.Tap(quarry);
    }
}
