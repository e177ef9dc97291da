/*
 * Shows the selected title and lets the player activate it, wear it or take it off. OnOpen builds
 * the tabs; the tab at _selectedIndex then selects itself through OnPageItemClick, which calls
 * ResetUI to store _titleContext and refill the view. The action buttons change TitleModule first
 * and then call ResetUiState, which works out the visible button from the module's state. Reward
 * cells register in _showRewardItems, so that rewards can fly from them.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Dialogs;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Setting;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>The titles of Murmur Isle: a tab for each, and for the selected one what it takes, what it brings, and what can be done with it.</summary>
[Asset("Assets/Bundles/UI/UIView/Title/Prefabs/TitlePanel.prefab")]
[UIView(UILevel.Window)]
public sealed class TitlePanel : RewardBubblePanel
{
    public const string BtnScaleAni = "TuBiaoSuoFang";
    private const string NotActivatedMaterialPath = "Assets/Bundles/UI/UIView/Title/Materials/NotActivated.mat";

    /// <summary>Milliseconds until the counters show a reward: the time of its flight.</summary>
    private const int RewardDelay = 800;

    [SubView("PanelBG/TabScroll/Viewport/Content")]
    public UILayoutGroup<TitlePageItem> PageGroup = null!;

    [SubView("PanelBG/RewardScroll/Viewport/Content")]
    public UILayoutGroup<TitleRewardItem> ItemGroup = null!;

    /// <summary>
    /// Binds Condition1 to Condition3, matching the three condition columns that TitleContext
    /// reads.
    /// </summary>
    [SubView("PanelBG/Conditions/Condition${range}", 1, 3)]
    public List<TitleConditionItem> ConditionItems = null!;

    [GameObject("PanelBG/Conditions/Add${range}", 1, 2)]
    public List<SceneObject> AddObjs = null!;

    [Component("PanelBG/Night/TextTitle")]
    public UIText TextTitle = null!;

    [Component("PanelBG/Night/ImageTitle")]
    public UIImage ImageTitle = null!;

    [Component("PanelBG/Night/ImageTitleGlow1")]
    public UIImage ImageTitleGlow = null!;

    [Component("PanelBG/Night/TitleEffB/ImageTitleGlow${range}", 2, 3)]
    public List<UIImage> ImageTitleEchoes = null!;

    [GameObject("PanelBG/Night/TitleEffA")]
    public SceneObject TitleEffA = null!;

    [GameObject("PanelBG/Night/TitleEffB")]
    public SceneObject TitleEffB = null!;

    [GameObject("PanelBG/ActivateObj")]
    public SceneObject ActivateObj = null!;

    [GameObject("PanelBG/WearObj")]
    public SceneObject WearObj = null!;

    [GameObject("PanelBG/CancelWearObj")]
    public SceneObject CancelWearObj = null!;

    [GameObject("PanelBG/UnActivateObj")]
    public SceneObject UnActivateObj = null!;

    [Component("PanelBG/RewardImage")]
    public Transform RewardImage = null!;

    /// <summary>
    /// Start of the flight for a reward whose cell is not visible.
    /// </summary>
    [Component("PanelBG/RewardImage/RewardPos")]
    public Transform RewardPos = null!;

    [Component("BubblePos")]
    public Transform BubblePos = null!;

    private readonly TitleModule _titleModule = GetModule<TitleModule>();

    /// <summary>The visible reward cells, by their index.</summary>
    private readonly Dictionary<int, TitleRewardItem> _showRewardItems = [];
    private TitleContext _titleContext = null!;
    private TitlePageItem? _oldPageItem;
    /// <summary>
    /// Starts at 0, so the first tab is selected when the panel opens.
    /// </summary>
    private int _selectedIndex;

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => CloseSelf();

    [ComponentEvent("PanelBG/ActivateObj", ViewEventType.ButtonClick)]
    public async Task OnBtnActivateClick()
    {
        // Stops a second payout, as ActivateTitle returns false for an active title. It does not
        // check the conditions; that rests on ResetUiState, which shows this button only for an
        // unlocked title.
        if (!_titleModule.ActivateTitle(_titleContext))
            return;
        // Comes before the rebuild below, because the flights start at cells in _showRewardItems
        // and the layout's callbacks change that map.
        ReceiveActivateReward();
        foreach (var condition in ConditionItems.Take(_titleContext.ConditionIds.Count))
            condition.PlayActivateAni();
        // Makes the cells read the new activation state, which greys and ticks them.
        ItemGroup.ForceRebuildItems(immediately: false);
        ResetUiState();
        AnimationUtils.ResetThenPlayByName(WearObj.Transform, BtnScaleAni);
        (await ShowTip("ID_TITLE_ACTIVATE_TIP"))?.PlayTitleActivateAni();
    }

    [ComponentEvent("PanelBG/UnActivateObj", ViewEventType.ButtonClick)]
    public Task OnBtnUnActivateClick() => ShowTip("ID_TITLE_UNACTIVATED_TIP");

    [ComponentEvent("PanelBG/WearObj", ViewEventType.ButtonClick)]
    public async Task OnBtnWearClick()
    {
        // SetWearTitle takes off a title that is worn already, but this button is shown only while
        // the title is not worn.
        _titleModule.SetWearTitle(_titleContext.Number);
        ResetUiState();
        AnimationUtils.ResetThenPlayByName(RewardImage, "TouXianChengHao");
        AnimationUtils.ResetThenPlayByName(ImageTitle.Transform, "TouXianChengHao1");
        AnimationUtils.ResetThenPlayByName(CancelWearObj.Transform, BtnScaleAni);
        (await ShowTip("ID_TITLE_WEAR_TIP"))?.PlayTitleWearAni();
    }

    [ComponentEvent("PanelBG/CancelWearObj", ViewEventType.ButtonClick)]
    public void OnBtnCancelWearClick()
    {
        // SetWearTitle turns a number that is not in the title table into 0, so -1 takes off
        // whatever is worn.
        _titleModule.SetWearTitle(-1);
        ResetUiState();
        AnimationUtils.ResetThenPlayByName(WearObj.Transform, BtnScaleAni);
    }

    [ComponentEvent("PanelBG/ButtonHelp", ViewEventType.ButtonClick)]
    public Task OnBtnHelpClick() =>
        CreateTopView<MessageDialog>(
            GetDestroyCancellationToken(),
            new DialogContext(
                LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
                LocalizationUtils.GetLocalizedText(_titleContext.Explain)
            )
        );

    protected override Task<bool> OnOpen(object? context)
    {
        // Callbacks go in before the tabs are built: building a tab can select it, and that fills
        // ItemGroup, whose cells need OnItemEnabled.
        ItemGroup.SetItemEnabledAction(OnItemEnabled);
        ItemGroup.SetItemDisabledAction((_, index) => _showRewardItems.Remove(index));
        PageGroup.SetItemEnabledAction(OnPageItemEnabled);
        PageGroup.ItemCount = _titleModule.GetTitleContextCount();
        PageGroup.ForceRebuildItems(immediately: true);
        return base.OnOpen(context);
    }

    private async Task OnPageItemEnabled(TitlePageItem pageItem, int index)
    {
        if (!await pageItem.Open(index))
        {
            Logger.Error(LogTagDef.View, "TitlePanel OnPageItemEnabled cannot open item!");
            return;
        }
        pageItem.SetClickFunc(OnPageItemClick);
        // Makes the first selection on opening, and selects again if the tab at this index is
        // enabled anew.
        if (index == _selectedIndex)
            OnPageItemClick(pageItem, index);
    }

    private void OnPageItemClick(TitlePageItem pageItem, int index)
    {
        // Clearing the old tab before setting the new one keeps the tab selected when both are the
        // same object. On the first selection there is no old tab.
        if (_oldPageItem != null)
            _oldPageItem.Button.Selected = false;
        pageItem.Button.Selected = true;
        (_selectedIndex, _oldPageItem) = (index, pageItem);
        ResetUI(_titleModule.GetTitleContext(index)!);
    }

    private async Task OnItemEnabled(TitleRewardItem item, int index)
    {
        // Registered before the awaits, so a reward can fly from the cell while its icon still
        // loads.
        _showRewardItems[index] = item;
        if (await item.Open())
            await item.ResetUI(_titleContext, index);
    }

    private void ResetUI(TitleContext title)
    {
        // Must come first: the steps below, and the reward cells, read the title from this field.
        _titleContext = title;
        TextTitle.SetLocalizeId(title.Name);
        ItemGroup.ItemCount = title.ItemContexts.Count;
        ItemGroup.ForceRebuildItems(immediately: false);
        ResetUiState();
        SetTitleImage();
        ResetCondition();
    }

    private void SetTitleImage()
    {
        var picture = LoadAsset<Sprite>(PathDef.ViceIsLandDir + _titleContext.IconPath);
        foreach (var image in ImageTitleEchoes.Append(ImageTitle).Append(ImageTitleGlow))
            image.Sprite = picture;
    }

    /// <summary>
    /// Shows exactly one of the four action buttons. Locked gives UnActivateObj; unlocked but not
    /// activated gives ActivateObj; activated gives WearObj, or CancelWearObj while worn. An
    /// activated title counts as unlocked even if its themes do not, so UnActivateObj can't appear
    /// beside the wear buttons.
    /// </summary>
    private void ResetUiState()
    {
        bool isActivated = _titleModule.IsTitleActivate(_titleContext.Number);
        bool isWorn = _titleModule.WearTitleNumber == _titleContext.Number;
        UnActivateObj.Active = !_titleModule.IsTitleUnlocked(_titleContext);
        ActivateObj.Active = !UnActivateObj.Active && !isActivated;
        WearObj.Active = isActivated && !isWorn;
        CancelWearObj.Active = isActivated && isWorn;
        TitleEffA.Active = TitleEffB.Active = ImageTitleGlow.Object.Active = isWorn;
    }

    private void ResetCondition()
    {
        // Ids without a theme drop out, so the slots fill from the front without gaps: three ids
        // with one unknown show two slots.
        var themes = _titleContext.ConditionIds.Select(GetModule<ThemeModule>().GetThemeContext).OfType<ThemeContext>().ToList();
        // One plus fewer than themes: three themes show both, two show only the first (1 < 2, but
        // not 2 < 2), one shows none.
        foreach (var (i, plus) in AddObjs.Index())
            plus.Active = i + 1 < themes.Count;
        foreach (var (i, item) in ConditionItems.Index())
            item.SetVisible(i < themes.Count);
        // Zip ends with the shorter list, so the hidden slots are left untouched.
        foreach (var (item, theme) in ConditionItems.Zip(themes))
            item.ResetCondition(
                PathDef.ViceIsLandDir + theme.IconPath,
                LocalizationUtils.GetLocalizedText(theme.Name),
                theme.IsUnlocked ? null : LoadAsset<Material>(NotActivatedMaterialPath)
            );
    }

    private void ReceiveActivateReward()
    {
        // Goods come back one id per piece, so an entry with count 2 lists its id twice; resources
        // are summed over the entries.
        var goodsIds = TitleModule.ParseReward(_titleContext.Rewards, out int diamond, out int gold, out int power);
        Purse.Add(ResourceType.Gold, gold, RewardDelay);
        Purse.Add(ResourceType.Power, power, RewardDelay);
        Purse.Add(ResourceType.Diamond, diamond, RewardDelay);
        if (goodsIds.Count > 0)
            Bubble.Add(goodsIds, BubblePos.Position, EventIdDef.UIMaterialAddComplete);
        // KnownRewards and ItemContexts share their order, so a reward's index is also its cell's
        // index.
        foreach (var (index, reward) in _titleContext.KnownRewards.Index())
            PlayRewardEffect(reward, _showRewardItems.GetValueOrDefault(index)?.Transform ?? RewardPos);
    }

    /// <summary>
    /// Plays one flight per entry. Goods pass only their id, whatever the count, while a resource
    /// passes its count along.
    /// </summary>
    private void PlayRewardEffect(Reward reward, Transform start)
    {
        if (reward.RewardType == RewardTypeDef.Goods)
            ThemeTaskModule.PlayGoodsAnimation(BubblePos.Position, start.Position, reward.GoodsId);
        else
            RewardFlight.Start(start, reward.GetResourceType(), reward.Count);
    }

    /// <summary>
    /// Puts the shown title name into the text. The result can be null, so callers use ?. before
    /// playing an animation.
    /// </summary>
    private Task<TipDialog?> ShowTip(string textId) =>
        CreateTopView<TipDialog>(GetDestroyCancellationToken(), context: LocalizationUtils.GetLocalizedText(textId, TextTitle.Value));
}
