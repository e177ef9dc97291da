/*
 * Lists the possible contents of a box or bag and opens it when the player agrees. OnOpen stores
 * the item, then Refresh leads through OnRefresh to UpdateView, which collects the goods ids and
 * has the list draw them. The list calls OnGoodsItemEnabled with an index into those ids, so they
 * must be gathered before the list is counted or rebuilt. A level change repeats the same path
 * while the item still exists.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;
using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows what a box or bag may hold and asks whether to open it. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Box/Prefabs/BoxOpenDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class BoxOpenDialog : ChoicePanel
{
    private const string FramePath = "Assets/Bundles/UI/UIView/Box/Textures/HomeGoodsFrame1.png";

    /// <summary>Up to this many icons are centred; with more the list scrolls.</summary>
    private const int MaxCentredIcons = 4;

    [SubView("SafeArea/ImageBG/ItemIconBox")]
    public ItemIcon ItemIconBox = null!;

    [SubView("SafeArea/ImageBG/BoxRewardScrollView/Viewport/Content")]
    public UILayoutGroup<ItemIcon> Content = null!;

    [Component("SafeArea/ImageBG/BoxRewardScrollView")]
    public UIScrollRect BoxScrollRect = null!;

    [Component("SafeArea/ImageBG/ImageTitleBG/TextTitle")]
    public UIText TextTitle = null!;

    [Component("SafeArea/ImageBG/ButtonGreen")]
    public RectTransform ButtonGreen = null!;

    [Component("SafeArea/ImageBG/TextTips")]
    public UIText TextTips = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private GoodsEntity _boxEntity = null!;
    private List<int> _rewards = [];
    private Action? _openBoxCallBack;

    /// <summary>
    /// Decides the texts and the drop source; any other goods type is treated as a bag.
    /// </summary>
    private bool IsBox => _boxEntity.GoodsType == GoodsTypeDef.TreasureBox;

    /// <summary>The callback runs when the box has been opened, even if not all goods found room.</summary>
    public void SetOpenBoxCallBack(Action callback) => _openBoxCallBack = callback;

    [ComponentEvent("SafeArea/ImageBG/ButtonGreen", ViewEventType.ButtonClick)]
    public Task OnBtnOpenClick() =>
        Choose(() =>
        {
            Logger.Info("OpenBoxxxxxxx Click");
            // False only adds the notice about missing space; the callback and the true result
            // follow in both cases.
            if (!_goodsModule.OpenRewardBoxOrBag(_boxEntity))
                HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
            _openBoxCallBack?.Invoke();
            return Task.FromResult(true);
        });

    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    /// <summary>A new level may bring a new crop. It may also come from opening the box, which is then gone.</summary>
    [Event(EventIdDef.SceneLevelChange)]
    public Task OnLevelChange(IEvent e) => GoodsModule.GetGoods(_boxEntity.EntityId) == _boxEntity ? Refresh() : Task.CompletedTask;

    public async Task UpdateView()
    {
        TextTitle.SetLocalizeId(IsBox ? "ID_MAKE_SURE_BOX_TITLE" : "ID_MAKE_SURE_PACKAGE_TITLE");
        TextTips.SetLocalizeId(IsBox ? "ID_MAKE_SURE_BOX" : "ID_MAKE_SURE_PACKAGE");
        await ItemIconBox.Refresh(ItemIconContext.FromEntity(EntityType.Goods, _boxEntity.EntityId));
        // Must come before the layout and the item count, which both depend on the number of ids.
        _rewards = ParseXlsItems();
        RefreshContentLayout();
        // Set before the rebuild, which needs it to fill the icons.
        Content.SetItemEnabledAction(OnGoodsItemEnabled);
        Content.ItemCount = _rewards.Count;
        Content.ForceRebuildItems(immediately: true);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        Logger.Info("OpenBoxxxxxxx OnOpen");
        await base.OnOpen(context);
        // Has to be stored before Refresh, since UpdateView reads the item from its first line on.
        _boxEntity = (GoodsEntity)context!;
        GetModule<GuideModule>().RegisterElement(GuideId.OpenBoxButton, ButtonGreen);
        return await Refresh();
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        await UpdateView();
        return true;
    }

    protected override bool OnClose()
    {
        GetModule<GuideModule>().UnRegisterElement(GuideId.OpenBoxButton);
        return base.OnClose();
    }

    private void RefreshContentLayout()
    {
        // With 4 icons the pivot is .5 and the list sits in the middle; with 5 it is 0, so the
        // list starts at its left edge and can be scrolled.
        bool scrolls = BoxScrollRect.Horizontal = _rewards.Count > MaxCentredIcons;
        var list = (RectTransform)Content.Transform;
        list.Pivot = new(scrolls ? 0 : .5f, .5f);
        // Puts the list back to its start, so a refresh does not keep an earlier scroll position.
        list.AnchoredPosition = default;
    }

    private async Task OnGoodsItemEnabled(ItemIcon itemIcon, int index)
    {
        itemIcon.ImageBG.Sprite = LoadAsset<Sprite>(FramePath);
        await itemIcon.Open(ItemIconContext.FromConfig(ItemIconType.Goods, _rewards[index], quantity: 0));
    }

    /// <summary>The goods that the box's row lists, plus those that depend on the player's progress.</summary>
    private List<int> ParseXlsItems()
    {
        // An item without a row in the box table gives an empty list, and the dialog still opens.
        if (!GameTables.Reader.TryGetRecord<ResourcesConf_Box_Record>("BoxId", _boxEntity.GoodsId, out var box))
            return [];
        var source = IsBox ? DropSourceType.Box : DropSourceType.CropsPackage;
        var rewards = ReadShown(box);
        if (box.HeroReward > 0)
            rewards.AddRange(DropUtils.GetCharacterShowDropIds(DropSourceType.Box, box.HeroReward));
        if (box.CropsReward > 0)
        {
            // The crops pass through NeedChangeCrops, and its result is what gets listed, not the
            // ids from the drop table.
            _goodsModule.NeedChangeCrops(DropUtils.GetCropShowItems(source, box.CropsReward), out var crops);
            rewards.AddRange(crops);
        }
        // Keys of 0 or below are skipped, so a row may fill any of the three. Goods found in
        // several sources are listed more than once, as nothing removes duplicates.
        foreach (int key in new[] { box.SubIsland, box.SubIsland1, box.SubIsland2 })
            if (key > 0)
                rewards.AddRange(DropUtils.GetSubIsLandShowItems(source, key));
        return rewards;
    }

    /// <summary>
    /// Reads ids joined by underscores: "12__34" gives 12 and 34, since empty parts are dropped. A
    /// part that is no whole number is logged and ends the reading, but the ids before it are kept,
    /// so "12_x_34" gives only 12.
    /// </summary>
    private static List<int> ReadShown(ResourcesConf_Box_Record box)
    {
        var shown = new List<int>();
        foreach (string part in box.Show.Split('_', StringSplitOptions.RemoveEmptyEntries))
        {
            if (TableNumber.Whole(part) is not { } goodsId)
            {
                Logger.Error(LogTagDef.View, "Box Reward Show config error,BoxId：{0} Show:{1}", box.BoxId, box.Show);
                break;
            }
            shown.Add(goodsId);
        }
        return shown;
    }
}
