/*
 * Shows a theme's tasks, point total and reward track, and answers claims made in them. OnOpen
 * stores the theme id and calls UpdateView, which reads the module's data into fields and then
 * rebuilds both lists; the item callbacks read those fields by index, so the fields must be filled
 * first. After a claim the items call UpdateView again: a task claim passes true and leaves the
 * shown total to OnAddPoint, a reward claim passes false. OnClickThemeReward grants the claimed
 * reward.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>The tasks of one theme below its track of rewards. Open it with the theme task id.</summary>
[Asset("Assets/Bundles/UI/UIView/ThemeIsLand/Prefabs/ThemeIslandDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class ThemeIslandDialog : RewardBubblePanel
{
    private const int NormalFontSize = 24,
        BigFontSize = 30;
    private const float CountUpSeconds = .5f;
    private const string CloseClip = "TongYongXiaoShi";

    [Component("PanelBG/TextTitle")]
    public UIText TextTitle = null!;

    [Component("PanelBG/CurrentScore/TextNumber")]
    public UIText TextNumber = null!;

    [Component("PanelBG/CurrentScore/ImageScore")]
    public Transform ImageScore = null!;

    [Component("BubblePos")]
    public Transform BubblePos = null!;

    [SubView("PanelBG/RewardScroll/Viewport/Content")]
    public UILayoutGroup<ThemeSliderItem> RewardContent = null!;

    [Component("PanelBG/RewardScroll/Viewport/Content")]
    public RectTransform RectRewardContent = null!;

    [SubView("PanelBG/TaskScroll/Viewport/Content")]
    public UILayoutGroup<ThemeIslandItem> Content = null!;

    private readonly ThemeTaskModule _themeTaskModule = GetModule<ThemeTaskModule>();
    private List<ThemeTaskInfo> _data = [];
    private List<ThemeTaskRewardInfo> _rewardData = [];
    /// <summary>
    /// _point is the total from the module and _shownPoint the number on the screen; they differ
    /// from a task's claim until the count-up ends.
    /// </summary>
    private int _id,
        _point,
        _shownPoint;
    private Tween? _addTween;

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => CloseSelf();

    /// <summary>The ticket of a claimed task has landed: the total counts up.</summary>
    [Event(EventIdDef.UIMaterialAddComplete)]
    public void OnAddPoint(IEvent e)
    {
        // Only a flight marked ThemeIsland, as a task claim sends it, may start the count; claimed
        // goods fly with the mark Common.
        if (e.GetContext() is not BubbleFromPart.ThemeIsland)
            return;
        TextNumber.FontSize = BigFontSize;
        // Stopping the old count and starting at the shown number joins quick claims: if a count
        // stops at 30 and the total is now 50, the new one runs from 30 to 50.
        _addTween?.Kill();
        _addTween = Tween
            .Value(_shownPoint, _point, CountUpSeconds, SetTextNumber)
            .OnComplete(() => TextNumber.FontSize = NormalFontSize)
            .OwnedBy(Object);
    }

    [Event(EventIdDef.ClickThemeReward)]
    public void OnClickThemeReward(IEvent e)
    {
        if (!e.TryGetContext<ThemeRewardInfo>(out var reward))
            return;
        var goodsIds = Bubble.GoodsIds;
        if (reward.Type == RewardTypeDef.Goods)
        {
            // The list holds one entry for each piece, so a reward of 3 adds the same id three
            // times.
            goodsIds.AddRange(Enumerable.Repeat(reward.Id, reward.Count));
            ThemeTaskModule.PlayGoodsAnimation(BubblePos.Position, reward.RewardTransform.Position, reward.Id);
        }
        _themeTaskModule.AddResourceAndPlayAnimation(
            reward.RewardTransform.Position,
            BubblePos.Position,
            reward.Type,
            reward.Count,
            out ulong bubbleId,
            goodsIds,
            isCreateBubble: Bubble.Id == 0,
            Bubble.Id
        );
        // An id of 0 means that there is no bubble yet. The first goods claim creates one, and
        // keeping its id makes later claims refill it; a resource hands the id back unchanged.
        Bubble.Id = bubbleId;
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _id = (int)context!;
        // Both actions must be in place before UpdateView asks the lists to build their cells.
        Content.SetItemEnabledAction(ItemEnabled);
        RewardContent.SetItemEnabledAction(RewardItemEnabled);
        UpdateView(isAnimated: false);
        return base.OnOpen(context);
    }

    protected override Task PlayClose() => Object.GetComponent<Animation>()!.PlayUntilFinished(CloseClip, GetDestroyCancellationToken());

    /// <param name="isAnimated">The total keeps its old value until the ticket has landed.</param>
    private void UpdateView(bool isAnimated)
    {
        _data = _themeTaskModule.GetSortThemeTaskInfo(_id, out _point);
        _rewardData = _themeTaskModule.GetAwardList(_id);
        UpdateTopInfo(isAnimated);
        SetInitLayout();
        _themeTaskModule.SetRewardContentPos(RectRewardContent, _id);
    }

    private void UpdateTopInfo(bool isAnimated)
    {
        // The title comes from the first task in the sort order; a theme without tasks passes
        // null.
        TextTitle.SetLocalizeId(_data.FirstOrDefault()?.ThemeTaskConfig.Name);
        if (!isAnimated)
            SetTextNumber(_point);
        SetInitRewardLayout();
    }

    private void SetInitRewardLayout()
    {
        RewardContent.ItemCount = _rewardData.Count;
        RewardContent.ForceRebuildItems(immediately: false);
    }

    private void SetInitLayout()
    {
        Content.ItemCount = _data.Count;
        Content.ForceRebuildItems(immediately: false);
    }

    /// <summary>
    /// Each change of the number, tween steps included, goes through here, which keeps _shownPoint
    /// equal to the text.
    /// </summary>
    private void SetTextNumber(int point) => TextNumber.Value = (_shownPoint = point).ToString();

    private Task ItemEnabled(ThemeIslandItem item, int index)
    {
        item.SetHandler(ImageScore, UpdateView, CloseSelf);
        return item.Open(_data[index]);
    }

    private Task RewardItemEnabled(ThemeSliderItem item, int index)
    {
        bool isLast = index == _rewardData.Count - 1;
        // Set before Open, because the item's OnOpen already passes the callback on to its reward.
        item.SetHandler(UpdateView);
        // With stages at 10, 30 and 60 points, index 1 gets 10 and 60 as neighbours. Index 0 gets
        // 0 before it, and index 2 gets its own 60 after it, so no lookup leaves the list.
        return item.Open(
            new ThemeRewardContext(
                index == 0 ? 0 : PointsOf(index - 1),
                PointsOf(isLast ? index : index + 1),
                _point,
                index,
                isLast,
                IsFirst: index == 0,
                _rewardData[index].ThemeTaskAwardRecord
            )
        );

        int PointsOf(int stage) => _rewardData[stage].ThemeTaskAwardRecord.ActivityPoints;
    }
}
