using Clientproto;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.TaskConf;

namespace Tests;

// Main tasks in a saved state.
public sealed partial class Given
{
    public const int FirstTaskId = 10001;

    private static List<TaskConf_task_Record> MainTasks => TaskTable.RowsOfKind(MainTaskModule.MainTaskType);

    /// <summary>The tasks that the lessons hand out.</summary>
    /// <param name="sideTasksDone">Leaves only the chain of the first task to do.</param>
    public static void FirstTasks(SetData state, bool sideTasksDone)
    {
        HashSet<int> chain = [FirstTaskId];
        foreach (var row in MainTasks)
        {
            if ((TaskTriggerType)row.MainType == TaskTriggerType.FinishTask && chain.Contains(row.MainCondition))
                chain.Add(row.Id);
            else if (sideTasksDone && !chain.Contains(row.Id))
                MainTask(state, row.Id, row.Quantity, isDone: true);
            else if ((TaskTriggerType)row.MainType == TaskTriggerType.GuideEnd)
                MainTask(state, row.Id);
        }
    }

    /// <summary>Marks all main tasks as done.</summary>
    public static void TasksDone(SetData state) => MainTasks.ForEach(row => MainTask(state, row.Id, row.Quantity, isDone: true));

    public static void MainTask(SetData state, int taskId, int progress = 0, bool isDone = false) =>
        (state.Scene.MainTask ??= new()).Tasks[taskId] = new()
        {
            Id = taskId,
            Progress = progress,
            Status = isDone,
        };
}
