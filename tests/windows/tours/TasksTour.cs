using Hotfix.Game.Modules;
using Hotfix.Game.UI.Tasks;
using Tests.Game.Tasks;
using XlsxConvert.Auto.TaskConf;

namespace Tests.Windows.Tours;

public sealed class TasksTour : Tour
{
    private const int Shed = 10003,
        LongestName = 11009;

    protected override GameOptions Options =>
        new()
        {
            Level = 4,
            Tasks = true,
            Saved = state =>
            {
                Given.MainTask(state, Given.FirstTaskId, progress: 2);
                TaskPlay.DailyTasks(state, day: 2, (20001, 11), (20003, 1), (20007, 0), (30001, 0));
            },
        };

    protected override void Walk()
    {
        CloseAll(2);
        Look("cards");
        Open("PanelTask/TextCount", "task");
        CloseAll();
        Game.Tap("PanelTask/TextCount");
        Game.Tap("ButtonFind");
        Wait(2);
        Game.Merge();
        WaitFor<TaskCompletedDialog>();
        Look("done", after: 2);
        Game.Tap("TaskCompletedDialog/Plate");
        Wait(2);
        Look("next");
        Given.View<NewTaskDialog>(new List<int> { Shed, LongestName });
        Look("new", after: 2);
        CloseAll(2);

        Open("ButtonTask", "daily");
        ScrollThrough("DailyTaskDialog/VerticalScrollView", "daily");
        Open("ButtonHelp", "daily-help");
        CloseAll();
        Open("ButtonGameTask", "goals");
        ScrollThrough("GameTaskDialog/VerticalScrollView", "goals");
        CloseAll();
        EveryTask();

        Game.Restart(saved: state => state.Scene.DayTask.Tasks.Values.ToList().ForEach(task => task.Status = true));
        CloseAll(1);
        Open("ButtonTask", "daily-done");
    }

    private void EveryTask()
    {
        Game.Options = Game.Options.WithRows<TaskConf_task_Record>(row => row.Id == Shed, row => row.Description = "");
        var rows = TaskTable.RowsOfKind(MainTaskModule.MainTaskType);
        Game.Restart(saved: state =>
        {
            rows.ForEach(row => Given.MainTask(state, row.Id));
            TaskPlay.DailyTasks(state, day: 5, [.. Enumerable.Range(20001, 10).Append(30005).Select(id => (id, 0))]);
        });
        CloseAll(2);
        Look("many-cards");
        Open("ButtonTask", "daily-all");
        ScrollThrough("DailyTaskDialog/VerticalScrollView", "daily-all");
        CloseAll();
        foreach (int taskId in rows.Select(row => row.Id))
        {
            Given.View<MainTaskDialog>(Game.Module<MainTaskModule>().GetCurTaskById(taskId));
            Wait(.6);
            if (taskId is Shed or LongestName)
                Look($"task-{taskId}");
            Check($"task-{taskId}");
            Given.WindowsClosed();
        }
    }
}
