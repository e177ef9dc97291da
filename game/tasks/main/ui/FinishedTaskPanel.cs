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

    private const int FirstAdLevel = 3;

    [Component("SafeArea/TaskItem/ImageGoods")]
    public UIImage ImageGoods = null!;

    [Component("SafeArea/TextName")]
    public UIText TextName = null!;

    [Component("SafeArea/Rewards/RewardsArea")]
    public Transform Rewards = null!;

    [GameObject("ButtonAd")]
    public SceneObject ButtonAd = null!;

    [SubView("ButtonAd/Image")]
    public VideoIcon ButtonAdImage = null!;

    private readonly List<TaskCompletedItem> _completedItems = [];
    private TaskConf_task_Record _row = null!;

    /// <summary>False at first, so that a tap meant for the board does nothing here.</summary>
    protected bool TakesTaps { get; private set; }

    protected virtual bool OffersVideo =>
        FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) == 1
        && GetModule<SceneModule>().CurrentLevel is >= FirstAdLevel and var level
        && level <= FunctionUtils.GetIntValue(FunctionIdDef.DoubleTaskRewardLevel);

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        if ((context as IUniversalTrigger)?.GetResult<UTRFinishMainTask>() is not { } finished)
            return false;
        _row = GetModule<MainTaskModule>().GetCurTaskById(finished.TaskId).Info;
        ImageGoods.ShowTask(_row, LoadAsset<Sprite>);
        TextName.SetLocalizeId(_row.Name);
        ButtonAd.Active = OffersVideo;
        foreach (var (type, count) in _row.Rewards())
            if (await CreateSubView<TaskCompletedItem>(Rewards) is { } item)
            {
                item.SetData(type, count);
                _completedItems.Add(item);
            }
        AttachTimer(NewTaskDialog.MinShowSeconds, () => TakesTaps = true);
        return await base.OnOpen(context);
    }

    /// <summary>Pays the reward a second time for a video, and returns whether the player has watched it.</summary>
    protected async Task<bool> PayForVideo()
    {
        if (!await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken()))
            return false;
        _row.Pay(sendEvent: true);
        return true;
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
        foreach (var (type, count) in _row?.Rewards() ?? [])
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
