using Hotfix.Common.Constant;
using XlsxConvert.Auto.GuideConf;
using XlsxConvert.Auto.TaskConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each task can be handed out, starts without progress, counts something that exists and has a reward.</summary>
internal sealed class Tasks : ICheck
{
    public const int Main = 1;
    public const int Daily = 2;
    public const int WholeDay = 3;
    public const int Goal = 4;
    public const int DailyGoal = 5;

    /// <summary>Types that count one kind of goods.</summary>
    private static readonly TaskType[] _goodsTypes =
    [
        TaskType.MergeGoods,
        TaskType.Merge5Goods,
        TaskType.Felling,
        TaskType.OpenBox,
        TaskType.CollectGoods,
        TaskType.UnLockGoods,
        TaskType.UseCastle,
        TaskType.FellingTree,
        TaskType.BuildingGoods,
        TaskType.AddGoods,
        TaskType.GoodsDig,
    ];

    public void Run(GameData game, Report report)
    {
        var lessons = game.Rows<GuideConf_GuideGroup_Record>().Select(lesson => lesson.GroupId).ToHashSet();
        foreach (var task in game.Tasks.Values)
        {
            report.Require(task.Quantity > 0, task, nameof(task.Quantity), "there would be nothing to do");
            report.Require(task.Icon != "", task, nameof(task.Icon), "a task needs a picture");
            report.Require(IsSeek(game, task.Seek), task, nameof(task.Seek), "kinds of goods and goods ids are wanted, joined by |");
            report.Require(
                task.Condition == 0 || !_goodsTypes.Contains((TaskType)task.Type) || game.Goods.ContainsKey(task.Condition),
                task,
                nameof(task.Condition),
                "there are no such goods"
            );
            report.Require(HasType(task), task, nameof(task.Type), "tasks of this kind do not count that");
            report.Require(
                (task.Kind is Goal or DailyGoal) == (task.Reward != ""),
                task,
                nameof(task.Reward),
                "a goal pays with it, and no other task does"
            );
            switch (task.Kind)
            {
                case Main:
                    report.Require(IsHandedOut(game, task, lessons), task, nameof(task.MainCondition), "nothing hands this task out");
                    report.Require(
                        task.MainCondition != task.Condition || (TaskType)task.Type == TaskType.UseCastle,
                        task,
                        nameof(task.Condition),
                        "what hands the task out also counts for it"
                    );
                    break;
                case Daily:
                    report.Require(
                        new[] { task.Gold, task.Exp, task.Diamond }.Count(amount => amount > 0) == 1,
                        task,
                        nameof(task.Gold),
                        "a daily task pays in gold, experience or diamonds, but in one of them only"
                    );
                    break;
            }
        }
    }

    /// <summary>In the Seek column, numbers below 100 are goods types and all others goods ids.</summary>
    private static bool IsSeek(GameData game, string text) =>
        text == "" || text.Split('|').All(part => CellText.Ids(part, ' ') is [var id] && (id < 100 || game.Goods.ContainsKey(id)));

    private static bool HasType(TaskConf_task_Record task)
    {
        var type = (TaskType)task.Type;
        return Enum.IsDefined(type)
            && task.Kind switch
            {
                Main => type is <= TaskType.GoodsDig and not TaskType.FinishAllTasks,
                Daily => type is <= TaskType.BuildingGoods and not TaskType.FinishAllTasks,
                WholeDay => type == TaskType.FinishAllTasks,
                Goal => type is not (TaskType.FinishAllTasks or TaskType.AddGoods or TaskType.GoodsDig),
                DailyGoal => type is not (TaskType.FinishAllTasks or TaskType.AddGoods or TaskType.GoodsDig or TaskType.SceneLevel),
                _ => false,
            };
    }

    private static bool IsHandedOut(GameData game, TaskConf_task_Record task, HashSet<int> lessons) =>
        task.MainType switch
        {
            1 or 6 => game.Goods.ContainsKey(task.MainCondition),
            2 => game.IsMainTask(task.MainCondition),
            3 => lessons.Contains(task.MainCondition),
            4 => game.Areas.ContainsKey(task.MainCondition),
            5 => task.MainCondition > 1 && task.MainCondition <= game.HighestLevel(GameData.MainIsland),
            _ => false,
        };
}
