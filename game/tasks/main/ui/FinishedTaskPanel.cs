using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>
/// Shows a finished main task; opened with the fired trigger. The reward is already paid, but the counters are updated only when the panel
/// closes.
/// </summary>
public abstract class FinishedTaskPanel : ChoicePanel
{
    private const float FlightSeconds = .8f;

    [Component("SafeArea/TaskItem/ImageGoods")]
    public UIImage ImageGoods = null!;

    [Component("SafeArea/TextName")]
    public UIText TextName = null!;

    [Component("SafeArea/Rewards/RewardsArea")]
    public Transform Rewards = null!;

    private readonly List<TaskCompletedItem> _completedItems = [];

    protected TaskConf_task_Record Row { get; private set; } = null!;

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        if ((context as IUniversalTrigger)?.GetResult<UTRFinishMainTask>() is not { } finished)
            return false;
        Row = GetModule<MainTaskModule>().GetCurTaskById(finished.TaskId).Info;
        ImageGoods.ShowTask(Row, LoadAsset<Sprite>);
        TextName.SetLocalizeId(Row.Name);
        foreach (var (type, count) in Row.Rewards())
            if (await CreateSubView<TaskCompletedItem>(Rewards) is { } item)
            {
                item.SetData(type, count);
                _completedItems.Add(item);
            }
        return await base.OnOpen(context);
    }

    /// <summary>The rewards fly, and the counters count up when they arrive.</summary>
    protected override async Task PlayClose()
    {
        _completedItems.ForEach(item => item.PlayAnim());
        var arrival = Wait.Seconds(FlightSeconds, GetDestroyCancellationToken());
        await base.PlayClose();
        SetVisible(false);
        await arrival;
    }

    /// <summary>Updates the counters, also when the panel is closed by a scene change.</summary>
    protected override bool OnClose()
    {
        foreach (var (type, count) in Row?.Rewards() ?? [])
            GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(type, GetAmount(type), count));
        _completedItems.ForEach(item => item.Recycle());
        return base.OnClose();
    }

    private static int GetAmount(ResourceType type) =>
        type switch
        {
            ResourceType.Gold => GetModule<PlayerModule>().Gold,
            ResourceType.Diamond => GetModule<PlayerModule>().Diamond,
            _ => GetModule<SceneModule>().CurrentExp,
        };
}
