using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Modules;

// Queries of the home screen and the task dialogs: which tasks they show, and in which order.
public sealed partial class MainTaskModule
{
    private static readonly Vector2 _photoOffset = new(2.8f, 15.34f);

    private static int PinnedTaskId => FunctionUtils.GetTruncatedValue(FunctionIdDef.TaskTopId);

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (!e.TryGetContext(out int sceneId) || sceneId != SceneDef.MainSceneId)
            return;
        var ids = GetCurTasksList().ConvertAll(task => task.Info.Id);
        GameEvents.Dispatch(
            EventIdDef.MainTaskItemUpdate,
            new MainTaskRefreshData(ids.Count > 0 ? ids : null, IsAddNewTask: true, IsEnterScene: true, Transforms: null)
        );
        _newIds.Clear(); // they are among the cards that come with the island
        HandOutMissed();
    }

    /// <summary>The open tasks: first those of these ids, then the others in the order in which they came.</summary>
    public List<TaskInfo> GetCurTasksList(List<int>? firstIds = null) =>
        SortCurList([.. (firstIds ?? []).Where(_curTasks.ContainsKey).Union(_curTasks.Keys).Select(GetCurTaskById)]);

    /// <summary>Claimable tasks, then those in progress; done ones are left out.</summary>
    public List<TaskInfo> SortCurList(List<TaskInfo> tasks) =>
        [.. tasks.Where(task => task.State != TaskState.Received).OrderBy(task => task.State)];

    /// <summary>Puts new tasks at the top of the list on screen. When the island is entered they replace the list, the pinned one first.</summary>
    public void AddMainHomeTask(List<int>? curIds, List<int>? addIds, bool isEnterScene)
    {
        if (curIds == null || addIds is not { Count: > 0 })
            return;
        List<int> ids = isEnterScene ? [.. addIds.OrderBy(id => id != PinnedTaskId)] : [.. addIds.Union(curIds)];
        curIds.Clear();
        curIds.AddRange(ids);
        CheckMainHomeTask(curIds);
    }

    /// <summary>Takes all tasks off the list that are not open.</summary>
    public void CheckMainHomeTask(List<int> ids) => ids.RemoveAll(id => !_curTasks.ContainsKey(id) || TaskIsComplete(id));

    /// <summary><see cref="AddMainHomeTask"/> for a list of tasks. The result has their present progress.</summary>
    public List<TaskInfo>? AddMainHomeState(List<TaskInfo>? tasks, List<int>? addIds, bool isAddNewTask, bool isEnterScene)
    {
        if (tasks == null || addIds == null)
            return null;
        var ids = tasks.ConvertAll(task => task.Info.Id);
        if (isAddNewTask)
            AddMainHomeTask(ids, addIds, isEnterScene);
        CheckMainHomeTask(ids);
        return ids.ConvertAll(GetCurTaskById);
    }

    public void SetMainTaskPhotoOffsetAndScale(RectTransform photo, int taskId)
    {
        var row = _taskInfos[taskId].Info;
        float scale = row.IconScale < 1 ? 1 : row.IconScale / 100f;
        photo.AnchoredPosition = new Vector2(row.IconX, row.IconY) / 100 + _photoOffset;
        photo.LocalScale = new(scale, scale, 1);
    }
}
