using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Modules;

/// <summary>A main or daily task with the player's progress.</summary>
public readonly record struct TaskInfo(TaskConf_task_Record Info, TaskState State = TaskState.UnClaimable, int Count = 0)
{
    public bool IsFull => Count >= Info.Quantity;

    /// <summary>The count never passes the task's quantity.</summary>
    public TaskInfo Plus(int amount) => this with { Count = (int)Math.Min((long)Count + amount, Info.Quantity) };

    public Clientproto.Task ToSaved() =>
        new()
        {
            Id = Info.Id,
            Progress = Count,
            Status = State == TaskState.Received,
        };
}
