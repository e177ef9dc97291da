/*
 * Turns finished work into progress. Count credits an event to the open tasks it fits; a finished
 * task pays through Earn, which may raise Level, and both the task and the new level can hand out
 * further tasks. OpenNextArea spends light to open areas in list order, which adds cells and tasks
 * too. A task sits in _openTasks with its progress until it moves to _doneTasks, which keeps it
 * from being handed out again.
 */
using ContentBuild.Checks;
using Hotfix.Common.Constant;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.TaskConf;

namespace ContentBuild.Simulation;

/// <summary>Levels, areas and tasks.</summary>
internal sealed partial class Player
{
    /// <summary>
    /// These values are compared with a task's MainType and tell what hands it out; MainCondition
    /// then holds the id of that task, area, level or other trigger.
    /// </summary>
    private const int ByNewGoods = 1;
    private const int ByTask = 2;
    private const int ByLesson = 3;
    private const int ByArea = 4;
    private const int ByLevel = 5;
    private const int ByMerge = 6;

    private readonly List<FogConf_Fog_Record> _areas;
    private readonly Dictionary<int, int> _openTasks = [];
    private readonly HashSet<int> _doneTasks = [];
    private int _experience;
    private int _gold = 200;
    /// <summary>
    /// Light left over from wands already used, kept for the next area.
    /// </summary>
    private int _light;
    private int _cells;
    private double _energy;

    public int Level { get; private set; } = 1;

    /// <summary>
    /// Also the index in _areas of the next area to open, because areas open strictly in order.
    /// </summary>
    public int OpenAreas { get; private set; }

    /// <summary>When each level was reached, in seconds since the first start.</summary>
    public Dictionary<int, double> LevelTimes { get; } = [];

    /// <summary>Areas and tasks of the main island that are still ahead.</summary>
    public IEnumerable<string> Unreached =>
        _areas
            .Skip(OpenAreas)
            .Select(area => $"area {area.Area}")
            .Concat(MainTasks.Where(task => !_doneTasks.Contains(task.Id)).Select(task => $"the end of task {task.Id}"));

    private int EnergyLimit => _game.Levels[(GameData.MainIsland, Level)].Limit;

    private IEnumerable<TaskConf_task_Record> MainTasks =>
        _game.Tasks.Values.Where(task => task.Kind == Tasks.Main && task.Scene == GameData.MainIsland);

    private void Earn(int experience, int gold = 0)
    {
        _gold += gold;
        _experience += experience;
        // One reward can raise several levels, and the rest carries over: 130 experience where 100
        // is needed leaves 30 for the next level.
        while (Level < _game.HighestLevel(GameData.MainIsland) && _experience >= _game.Levels[(GameData.MainIsland, Level)].Exp)
        {
            _experience -= _game.Levels[(GameData.MainIsland, Level)].Exp;
            var reached = _game.Levels[(GameData.MainIsland, ++Level)];
            _gold += reached.Coin;
            // Not cut to EnergyLimit, so a new level can lift energy above it.
            _energy += reached.Energy;
            // Level 1 gets no entry, since only a rise in level writes here.
            LevelTimes[Level] = _time;
            HandOutTasks(ByLevel, Level);
        }
    }

    private void HandOutTasks(int by, int id)
    {
        // TryAdd leaves the progress of a task that is already open untouched.
        foreach (var task in MainTasks.Where(task => task.MainType == by && task.MainCondition == id && !_doneTasks.Contains(task.Id)))
            _openTasks.TryAdd(task.Id, 0);
    }

    /// <summary>
    /// A condition of 0 accepts whatever goods the event names. The query is lazy and reads
    /// _openTasks while it is walked.
    /// </summary>
    private IEnumerable<TaskConf_task_Record> TasksThatCount(TaskType type, int goods) =>
        _openTasks
            .Keys.Select(id => _game.Tasks[id])
            .Where(task => (TaskType)task.Type == type && (task.Condition == 0 || task.Condition == goods));

    private void Count(TaskType type, int goods = 0, int number = 1)
    {
        // The copy is needed because the loop removes tasks and hands out new ones. It also means
        // that a task handed out here doesn't count the event that released it.
        foreach (var task in TasksThatCount(type, goods).ToList())
        {
            _openTasks[task.Id] += number;
            if (_openTasks[task.Id] < task.Quantity)
                continue;
            _openTasks.Remove(task.Id);
            // Must come before the handing out below, which skips tasks that are done.
            _doneTasks.Add(task.Id);
            Earn(task.Exp, task.Gold);
            HandOutTasks(ByTask, task.Id);
        }
    }

    /// <summary>
    /// Opens without checks or cost, which is how the constructor gets the first area; OpenNextArea
    /// checks and pays beforehand.
    /// </summary>
    private void OpenArea(FogConf_Fog_Record area)
    {
        OpenAreas++;
        foreach (var cell in _game.Cells[area.Area])
        {
            if (cell.State == 0 || cell.InitialItem > 0)
                _cells++;
            if (cell.InitialItem > 0)
                Put(cell.InitialItem);
        }
        HandOutTasks(ByArea, area.Area);
    }

    /// <summary>Only the next area can be opened, and the largest wands go first.</summary>
    private bool OpenNextArea()
    {
        if (OpenAreas == _areas.Count)
            return false;
        var area = _areas[OpenAreas];
        var wands = Items.Where(goods => goods.Kind() == GoodsTypeDef.MagicWand).OrderByDescending(wand => wand.Quantity).ToList();
        // Counts light in hand plus that of all wands, so once the check below passes, the loop
        // over the wands is bound to reach area.Stars.
        var light = _light + wands.Sum(wand => _items[wand.Id] * wand.Quantity);
        if (area.LevelLimit > Level || light < area.Stars || (area.UnlockNpc > 0 && !_islanders.Contains(area.UnlockNpc)))
            return false;

        foreach (var wand in wands)
        {
            // Stops as soon as there is enough: for 10 stars with 1 light and two wands of 8, it
            // goes to 9, then 17, and 7 remain afterwards.
            while (_light < area.Stars && _items.ContainsKey(wand.Id))
            {
                Take(wand.Id);
                _light += wand.Quantity;
            }
        }
        _light -= area.Stars;
        _time += 15;
        OpenArea(area);
        Count(TaskType.ClearMist);
        return true;
    }
}
