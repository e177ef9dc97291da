using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The card of an open task at the edge of the screen; opened with the task's id.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/MainTask/Prefabs/MainTaskItem.prefab")]
public sealed class MainTaskItem : UIItem
{
    private const int AppearClip = 2,
        DelayedFrames = 5;

    [Component("/")]
    public CanvasGroup Group = null!;

    [Component("/")]
    public Animation TaskAni = null!;

    [Component("ImageGoods")]
    public UIImage ImageGoods = null!;

    [Component("TextCount")]
    public UIText TextCount = null!;

    [SubView("Tag")]
    public MainTaskTag Tag = null!;

    private int _taskId;

    private TaskInfo Data => GetModule<MainTaskModule>().GetCurTaskById(_taskId);

    public Transform GetTransform() => Transform;

    public void SetShowState(bool isShown) => Group.Alpha = isShown ? 1 : 0;

    public async Task PlayAnimation(int index, int delayFrames)
    {
        for (int frame = 0; delayFrames > 0 && frame < DelayedFrames; frame++)
            await Wait.NextFrame(GetDestroyCancellationToken());
        TaskAni.Play($"YinDaoTanChuang{index}");
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnClick() => CreateTopView<MainTaskDialog>(GetDestroyCancellationToken(), Data);

    [Event(EventIdDef.MainTaskProgressUpdate)]
    public void OnProgressUpdate(IEvent e)
    {
        bool isOwn = e.TryGetContext(out int taskId) && taskId == _taskId;
        Tag.SetActive(isOwn);
        Tag.PlaySelf(isOwn);
        ShowCount();
    }

    /// <summary>Shows this card when the task's flying card has landed on it.</summary>
    [Event(EventIdDef.MainTaskItemUpdate)]
    public async Task OnItemUpdate(IEvent e)
    {
        if (
            !e.TryGetContext<MainTaskRefreshData>(out var tasks)
            || tasks is not { IsAddNewTask: true, Ids: { } ids }
            || !ids.Contains(_taskId)
        )
            return;
        SetShowState(true);
        await PlayAnimation(AppearClip, 0);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _taskId = (int)context!;
        Tag.SetActive(false);
        ImageGoods.ShowTask(Data.Info, LoadAsset<Sprite>);
        ShowCount();
        return base.OnOpen(context);
    }

    private void ShowCount() => TextCount.Value = $"{Data.Count}/{Data.Info.Quantity}";
}
