using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>
/// Shows a finished main task; opened with the fired trigger. The reward is already paid, but the counters are updated only when this
/// dialog closes. A video pays the reward a second time.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskCompletedDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class TaskCompletedDialog : ChoicePanel
{
    private const int FirstAdLevel = 3;
    private const float FlightSeconds = .8f;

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

    private readonly PlayerModule _playerModule = GetModule<PlayerModule>();
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private readonly List<TaskCompletedItem> _completedItems = [];
    private TaskConf_task_Record _task = null!;
    private bool _mayClose;

    private bool OffersVideo =>
        FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) == 1
        && _sceneModule.CurrentLevel >= FirstAdLevel
        && _sceneModule.CurrentLevel <= FunctionUtils.GetIntValue(FunctionIdDef.DoubleTaskRewardLevel);

    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => Choose(() => Task.FromResult(_mayClose));

    [ComponentEvent("ButtonAd", ViewEventType.ButtonClick)]
    public Task OnAdClick() =>
        Choose(async () =>
        {
            if (!_mayClose || !await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken()))
                return false;
            _task.Pay(sendEvent: true);
            return true;
        });

    protected override async Task<bool> OnOpen(object? context)
    {
        if ((context as IUniversalTrigger)?.GetResult<UTRFinishMainTask>() is not { } finished)
            return false;
        _task = GetModule<MainTaskModule>().GetCurTaskById(finished.TaskId).Info;
        ImageGoods.ShowTask(_task, LoadAsset<Sprite>);
        TextName.SetLocalizeId(_task.Name);
        ButtonAd.Active = OffersVideo;
        foreach (var (type, count) in _task.Rewards())
            if (await CreateSubView<TaskCompletedItem>(Rewards) is { } item)
            {
                item.SetData(type, count);
                _completedItems.Add(item);
            }
        AttachTimer(NewTaskDialog.MinShowSeconds, () => _mayClose = true);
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

    /// <summary>Updates the counters, also when the dialog is closed by a scene change.</summary>
    protected override bool OnClose()
    {
        foreach (var (type, count) in _task?.Rewards() ?? [])
            GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(type, GetAmount(type), count));
        _completedItems.ForEach(item => item.Recycle());
        return base.OnClose();
    }

    private int GetAmount(ResourceType type) =>
        type switch
        {
            ResourceType.Gold => _playerModule.Gold,
            ResourceType.Diamond => _playerModule.Diamond,
            _ => _sceneModule.CurrentExp,
        };
}
