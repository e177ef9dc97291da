using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Tasks;

/// <summary>
/// Shows all new tasks at once, when no other window is open. Those that only go on from a finished task or a new area do without a window:
/// their cards show themselves on the main island's home screen. Other islands have no cards.
/// </summary>
public sealed class NewTaskNotice(MainTaskModule tasks)
    : UTHCreateNonOverlayableTopView<NewTaskDialog>(passTriggerAsViewParams: false, TriggerPriorityDef.ShowMainTask)
{
    /// <summary>Milliseconds in which a card can be read before it flies to the others.</summary>
    public const int ReadingTime = 2500;

    /// <summary>Milliseconds in which cards then reach the others, before another window may open over them.</summary>
    private const int FlightTime = 1600;

    private static bool IsAtHome => HotfixApp.GetModule<SceneModule>().CurrentSceneId == SceneDef.MainSceneId;

    protected override async Task OnInvoke(IUniversalTrigger trigger, CancellationToken token)
    {
        var taskIds = tasks.TakeNewTasks();
        if (taskIds.Count == 0)
            return;
        if (IsAtHome && taskIds.TrueForAll(GoesOn))
        {
            await Wait.Until(UTHNonOverlayableCtrl.CanOpen, token);
            var cards = new MainTaskRefreshData(taskIds, IsAddNewTask: true, IsEnterScene: false, new Dictionary<int, Vector3>());
            GameEvents.Dispatch(EventIdDef.MainTaskItemMoveAnimation, cards);
            await Wait.Milliseconds(ReadingTime, token);
        }
        else
        {
            await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
            if (await View.CreateTopView<NewTaskDialog>(token, taskIds) is { } dialog)
                await dialog.WaitForRecycle(token);
        }
        if (IsAtHome)
            await Wait.Milliseconds(FlightTime, token);
    }

    private bool GoesOn(int taskId) =>
        (TaskTriggerType)tasks.GetTaskInfo(taskId).Info.MainType is TaskTriggerType.FinishTask or TaskTriggerType.NewArea;
}
