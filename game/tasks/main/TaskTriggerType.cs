namespace Hotfix.Game.Modules;

/// <summary>The event that hands out a main task. The row's <c>MainCondition</c> names the goods, task, lesson, area or level.</summary>
public enum TaskTriggerType
{
    NewGoods = 1,
    FinishTask = 2,
    GuideEnd = 3,
    NewArea = 4,
    Level = 5,
    Merge = 6,
}
