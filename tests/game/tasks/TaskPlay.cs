using Clientproto;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Tasks;

namespace Tests.Game.Tasks;

/// <summary>Player actions and look-ups that the task tests share.</summary>
internal static class TaskPlay
{
    /// <summary>Lays out equal items in a row on the first beach and merges them by dragging the last one onto its neighbour.</summary>
    public static void Merge(this WholeGame game, int goodsId = GoodsIds.LooseBrick, int count = 3)
    {
        game.Given.EmptyBoard();
        game.Given.Items(goodsId, Given.Row[..(count - 1)]);
        game.Drag(game.Given.Item(goodsId, Given.Row[^1]), Given.Row[0]);
    }

    /// <summary>Waits for the dialog of a new or a finished task, and closes it as soon as it accepts taps.</summary>
    public static void Dismiss<T>(this WholeGame game)
        where T : Hotfix.Engine.Views.UIPanel
    {
        game.Until(game.IsOpen<T>);
        game.Seconds(NewTaskDialog.MinShowSeconds + .1);
        var dialog = game.Window<T>()!;
        game.Tap($"{typeof(T).Name}/Plate");
        game.Until(() => dialog == null);
    }

    /// <summary>The counts on the cards at the edge of the screen, from above.</summary>
    public static List<string> Cards(this WholeGame game) =>
        [
            .. game.FindAll("PanelTask/TextCount")
                .OrderByDescending(count => count.Transform.Position.Y)
                .Select(count => game.TextsOf(count)[0]),
        ];

    /// <summary>The row of a list in which this text stands.</summary>
    public static SceneObject? RowOf(this WholeGame game, string text) =>
        game.FindAll("SafeArea/VerticalScrollView/Paper")
            .Select(paper => paper.Transform.Parent!.Object)
            .FirstOrDefault(row => game.TextsOf(row).Contains(text));

    public static void TapInRow(this WholeGame game, string text, string button) =>
        game.Tap(game.ScrollTo("SafeArea/VerticalScrollView", () => game.RowOf(text)?.Find(button)));

    /// <summary>Daily tasks that were drawn at the start of the test, with their progress.</summary>
    public static void DailyTasks(SetData state, int day, params (int Id, int Progress)[] tasks) =>
        state.Scene.DayTask = new()
        {
            Day = day,
            UpdateTime = new GameOptions().Start.ToUnixTimeSeconds(),
            Tasks = { tasks.ToDictionary(task => task.Id, task => new Clientproto.Task { Id = task.Id, Progress = task.Progress }) },
        };

    public static int CountOf(this WholeGame game, int mainTaskId) => game.Module<MainTaskModule>().GetCurTaskById(mainTaskId).Count;
}
