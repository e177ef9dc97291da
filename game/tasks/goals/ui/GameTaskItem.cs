using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;
using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.UI.Tasks;

/// <summary>One goal; opened with its row. Its button leads to the board until the goal is reached, and then claims it.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/GameTask/Prefabs/GameTaskItem.prefab")]
public sealed class GameTaskItem : UIItem
{
    [Component("TextTaskName")]
    public UIText TextTaskName = null!;

    [Component("TextTaskDesc")]
    public UIText TextTaskDesc = null!;

    [GameObject("ButtonToFinish")]
    public SceneObject ButtonToFinish = null!;

    [GameObject("ButtonToFinish/TextGoto")]
    public SceneObject TextGoto = null!;

    [GameObject("ButtonToFinish/TextRecv")]
    public SceneObject TextRecv = null!;

    [GameObject("ImageFinish")]
    public SceneObject ImageFinish = null!;

    [SubView("Rewards/Viewport/Content")]
    public UILayoutGroup<GameTaskGoodsItem> LayoutGroup = null!;

    private readonly GameTaskModule _gameTaskModule = GetModule<GameTaskModule>();
    private readonly Dictionary<int, Transform> _rewardCells = [];
    private TaskConf_task_Record _data = null!;
    private Func<Task>? _handle;
    private Action? _update;

    public List<Reward> RewardList { get; private set; } = [];

    private int Progress => _gameTaskModule.GetGameTaskProgress(_data.Id);
    private bool IsReached => _data.Quantity > 0 && Progress >= _data.Quantity;

    /// <param name="handle">Closes the dialog.</param>
    /// <param name="update">Refreshes the dialog.</param>
    public void SetHandler(Func<Task> handle, Action update) => (_handle, _update) = (handle, update);

    [Event(EventIdDef.GameTaskUpdateState)]
    public void OnTaskUpdateState(IEvent e) => UpdateView();

    [ComponentEvent("ButtonToFinish", ViewEventType.ButtonClick)]
    public async Task OnButtonToFinishClick()
    {
        if (IsReached)
            Claim();
        else if (_data.Quantity > 0 && _handle is { } close)
        {
            if (_data.Seek != "")
                _data.PointAtTarget();
            await close();
        }
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _data = (TaskConf_task_Record)context!;
        RewardList = _data.Reward == "" ? [] : [.. RewardUtils.TravelRewards(_data.Reward)];
        LayoutGroup.SetItemEnabledAction(ItemEnabled);
        LayoutGroup.ItemCount = RewardList.Count;
        LayoutGroup.ForceRebuildItems(immediately: false);
        UpdateView();
        return base.OnOpen(context);
    }

    private Task<bool> ItemEnabled(GameTaskGoodsItem cell, int index)
    {
        _rewardCells[index] = cell.Transform;
        return cell.Open(RewardList[index]);
    }

    private void UpdateView()
    {
        bool isClaimed = _gameTaskModule.HasRecvGameTask(_data.Id);
        (TextRecv.Active, TextGoto.Active) = (IsReached, !IsReached);
        (ImageFinish.Active, ButtonToFinish.Active) = (isClaimed, !isClaimed);
        TextTaskName.SetLocalizeId(_data.Name);
        string description = LocalizationUtils.GetLocalizedText(_data.Description);
        TextTaskDesc.Value = (TaskType)_data.Type switch
        {
            TaskType.Register => $"({description})",
            TaskType.SceneLevel => $"({description}{Mark(_data.Condition)})",
            _ => $"({description}{Mark(Progress)}/{_data.Quantity})",
        };

        string Mark(int number) => Progress >= _data.Quantity ? $"<color=#8eec38>{number}</color>" : $"{number}";
    }

    private void Claim()
    {
        if (_gameTaskModule.HasRecvGameTask(_data.Id))
            return;
        GameEvents.Dispatch(EventIdDef.GameTaskReceived, new GameTaskRecvContext(_data, RewardList, _data.Reward));
        foreach (var (index, reward) in RewardList.Index())
            if (reward.RewardType != RewardTypeDef.Goods)
                RewardFlight.Start(_rewardCells.GetValueOrDefault(index, Transform), reward.GetResourceType(), reward.Count);
        _update?.Invoke();
    }
}
