using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>Reads the table that main tasks, daily tasks and goals share.</summary>
public static class TaskTable
{
    /// <summary>In table order.</summary>
    public static List<TaskConf_task_Record> RowsOfKind(params int[] kinds) =>
        [.. GameTables.All<TaskConf_task_Record>().Where(row => kinds.Contains(row.Kind))];

    /// <summary>Gold, diamonds and experience, in this order, as far as the task pays them.</summary>
    public static IEnumerable<(ResourceType Type, int Count)> Rewards(this TaskConf_task_Record row) =>
        new (ResourceType Type, int Count)[]
        {
            (ResourceType.Gold, row.Gold),
            (ResourceType.Diamond, row.Diamond),
            (ResourceType.Exp, row.Kind == DailyTaskModule.TaskKindType ? GrownExp(row.Exp) : row.Exp),
        }.Where(reward => reward.Count > 0);

    /// <summary>Gives the task's rewards; experience goes to the island on screen.</summary>
    /// <param name="delay">Milliseconds until the counters are updated, if the event is sent.</param>
    public static void Pay(this TaskConf_task_Record row, bool sendEvent, int delay = 0)
    {
        foreach (var (type, count) in row.Rewards())
            Purse.Add(type, count, delay, sendEvent);
    }

    /// <summary>
    /// The experience for a daily task. The table has that of the level that opens the daily tasks; it grows with what a level of the main
    /// island takes.
    /// </summary>
    private static int GrownExp(int exp)
    {
        int firstLevel = FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyTaskAppearLevel),
            level = HotfixApp.GetModule<SceneModule>().GetScene(SceneDef.MainSceneId)?.GetIntProperty(ScenePropertyType.Level) ?? 0;
        return exp == 0 || level <= firstLevel
            ? exp
            : (int)((long)exp * LevelUtils.GetExpMax(SceneDef.MainSceneId, level) / LevelUtils.GetExpMax(SceneDef.MainSceneId, firstLevel));
    }

    /// <summary>The goods ids and goods types that "find" looks for. An empty text gives a single 0.</summary>
    public static List<int> ParseSeek(string seek) => [.. seek.Split('|').Select(part => TableNumber.Truncated(part) ?? 0)];

    /// <summary>Asks the board to show where the task can be done.</summary>
    public static void PointAtTarget(this TaskConf_task_Record row) =>
        GameEvents.Dispatch(EventIdDef.AddSceneEntityArrow, new DailyTaskFindType(row.Type, ParseSeek(row.Seek)));
}
