using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Tasks;

/// <summary>Shows the tasks that were just handed out; opened with their ids or with the fired trigger.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/NewTaskDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.GetMainTask, SoundIdDef.None)]
public sealed class NewTaskDialog : ChoicePanel
{
    /// <summary>Taps are ignored for this long, so that a tap meant for the board does not close a task's dialog unread.</summary>
    public const float MinShowSeconds = 1;

    [SubView("SafeArea/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<TaskItem> Content = null!;

    [GameObject("SafeArea/HorizontalScrollView")]
    public SceneObject ScrollView = null!;

    private readonly Dictionary<int, TaskItem> _taskItems = [];
    private List<int> _taskIds = [];
    private bool _mayClose;

    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    public async Task OnCloseClick()
    {
        if (!_mayClose)
            return;
        _mayClose = false;
        var starts = _taskItems.ToDictionary(card => card.Key, card => card.Value.GetTransform().Position);
        GameEvents.Dispatch(
            EventIdDef.MainTaskItemMoveAnimation,
            new MainTaskRefreshData(_taskIds, IsAddNewTask: true, IsEnterScene: false, starts)
        );
        await ClosePanel();
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        if (((context as IUniversalTrigger)?.GetResult<UTRGetMainTask>()?.TaskIds ?? context) is not IReadOnlyList<int> taskIds)
            return false;
        _taskIds = [.. taskIds];
        Content.SetItemEnabledAction(ItemEnabled);
        Content.SetItemDisabledAction((_, index) => _taskItems.Remove(index));
        Content.ItemCount = _taskIds.Count;
        Content.ForceRebuildItems(immediately: false);
        AttachTimer(MinShowSeconds, () => _mayClose = true);
        return await base.OnOpen(context);
    }

    private async Task ItemEnabled(TaskItem card, int index)
    {
        if (await card.Open(_taskIds[index]))
            _taskItems[index] = card;
    }
}
