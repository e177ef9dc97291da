using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Travel;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>What an open task asks for and pays, and a button that shows where to do it; opened with its <see cref="TaskInfo"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/MainTask/Prefabs/MainTaskDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class MainTaskDialog : ChoicePanel
{
    [Component("SafeArea/TextTitle")]
    public UIText TextTitle = null!;

    [Component("SafeArea/ButtonFind")]
    public Transform ButtonFind = null!;

    [Component("SafeArea/Goods/TextCount")]
    public UIText TextCount = null!;

    [Component("SafeArea/Goods/ImageGoods")]
    public UIImage ImageGoods = null!;

    [GameObject("SafeArea/ImageDescriptionBG")]
    public SceneObject Description = null!;

    [Component("SafeArea/ImageDescriptionBG/TextDescription")]
    public UIText TextDescription = null!;

    [Component("SafeArea/RewardsInfo/Rewards")]
    public Transform Rewards = null!;

    [GameObject("SafeArea/HorizontalScrollView")]
    public SceneObject ScrollView = null!;

    [SubView("SafeArea/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<MainTaskGoodsItem> Content = null!;

    private readonly List<MainTaskRewardItem> _rewardItems = [];
    private TaskInfo _data;

    /// <summary>Points at the task's items on the board, or opens the travel dialog for a task of another island.</summary>
    [ComponentEvent("SafeArea/ButtonFind", ViewEventType.ButtonClick)]
    public Task OnFindClick() =>
        Choose(async () =>
        {
            if (_data.Info.Scene == GetModule<SceneModule>().CurrentSceneId)
                _data.Info.PointAtTarget();
            else
                await CreateTopView<TravelDialog>(GetDestroyCancellationToken());
            return true;
        });

    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    /// <summary>A finished task has nothing left to show; a dialog of its own announces the reward.</summary>
    [Event(EventIdDef.MainTaskFinished)]
    public Task OnTaskFinished(IEvent e) => e.TryGetContext(out int taskId) && taskId == _data.Info.Id ? ClosePanel() : Task.CompletedTask;

    protected override async Task<bool> OnOpen(object? context)
    {
        _data = (TaskInfo)context!;
        var row = _data.Info;
        TextTitle.SetLocalizeId(row.Name);
        ImageGoods.ShowTask(row, LoadAsset<Sprite>);
        TextCount.Value = $"{_data.Count}/{row.Quantity}";
        foreach (var (type, count) in row.Rewards())
            if (await CreateSubView<MainTaskRewardItem>(Rewards) is { } item)
            {
                item.SetData(type, count);
                _rewardItems.Add(item);
            }
        bool showsChain = GetModule<MainTaskModule>().JudgeCreateGoodsTask(row.Id);
        (ScrollView.Active, Description.Active) = (showsChain, !showsChain);
        if (showsChain)
            Content.Show(GetModule<PhotoAlbumModule>().FindGoodsIdList(row.Condition) ?? [], (item, goodsId) => item.Open(goodsId));
        else
            TextDescription.SetLocalizeId(row.Description);
        GetModule<GuideModule>().RegisterElement(GuideId.TaskFindButton, ButtonFind);
        return await base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        GetModule<GuideModule>().UnRegisterElement(GuideId.TaskFindButton);
        _rewardItems.ForEach(item => item.Recycle());
        return base.OnClose();
    }
}
