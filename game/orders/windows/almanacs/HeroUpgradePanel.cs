/*
 * Lets the player spend almanacs on one islander. InitExpBookIds reads the stock into _expBookIds
 * and rebuilds the grid; the layout group then calls OnItemEnabled, which opens an ExpBookItem for
 * the id at that index. Uses come back through OnExpBookClick, which redraws the experience bar
 * and, when told false, rebuilds the grid. Level-ups take another path: the NpcUpgrade event makes
 * OnHeroUpgrade show an UpgradeDialog.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>Lists the player's almanacs, to be spent on one islander. Open it with the islander's id.</summary>
[Asset("Assets/Bundles/UI/UIView/Hero/Prefabs/HeroUpgradePanel.prefab")]
[UIView(UILevel.Window)]
public sealed class HeroUpgradePanel : ChoicePanel
{
    private const string Body = "SafeArea/PanelBG/";

    [Component(Body + "Title")]
    public UIText Title = null!;

    [Component(Body + "Head/Mask/Icon")]
    public UIImage Icon = null!;

    [Component(Body + "HeroExpSlider")]
    public UISlider ExpSlider = null!;

    [Component(Body + "HeroExpSlider/Icon/TextLevel")]
    public UIText TextLevel = null!;

    [Component(Body + "HeroExpSlider/TextValue")]
    public UIText TextExp = null!;

    [Component(Body + "GridItem/TextTip")]
    public UIText TextTip = null!;

    [Component(Body + "ButtonClose")]
    public Transform ButtonClose = null!;

    [SubView(Body + "GridItem/Viewport/Content")]
    public UILayoutGroup<ExpBookItem> ExpBookGroup = null!;

    private readonly GuideModule _guideModule = GetModule<GuideModule>();
    private int _npcId;
    private List<int> _expBookIds = [];
    private UpgradeDialog? _dialog;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent(Body + "ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [Event(EventIdDef.NpcUpgrade)]
    public async Task OnHeroUpgrade(IEvent e)
    {
        if (!e.TryGetContext<HeroUpgradeContext>(out var upgrade))
            return;
        // _dialog keeps the dialog of the last level-up, so a further one recycles it before
        // creating its own.
        if (_dialog != null)
            _dialog.Recycle();
        _dialog = await CreateTopView<UpgradeDialog>(GetDestroyCancellationToken(), upgrade);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not int npcId)
        {
            Logger.Error(LogTagDef.View, "HeroUpgradePanel OnOpen invalid context!");
            return Task.FromResult(false);
        }
        _npcId = npcId;
        // Fails when the level table has no row for the islander's level; the window then stops
        // opening before the grid is filled or the guide knows the close button.
        if (!SetExpSliderValue())
            return Task.FromResult(false);
        Title.Value = GoodsUtils.GetGoodsName(npcId);
        Icon.Sprite = LoadAsset<Sprite>(NpcUtils.GetNpcIconPath(npcId));
        // Both callbacks must be in place before InitExpBookIds, whose rebuild asks for cells that
        // OnItemEnabled has to fill.
        ExpBookGroup.SetItemEnabledAction(OnItemEnabled);
        ExpBookGroup.SetItemDisabledAction(OnExpItemDisabled);
        InitExpBookIds();
        _guideModule.RegisterElement(GuideId.HeroLevelUpCloseButton, ButtonClose);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _guideModule.UnRegisterElement(GuideId.HeroLevelUpCloseButton);
        return base.OnClose();
    }

    private bool SetExpSliderValue() => new LevelBar(ExpSlider, TextLevel, TextExp).ShowHero(_npcId);

    private void InitExpBookIds()
    {
        // Keeps books with a count above 0, in ascending id order, so a cell's index is an index
        // into this list. Counts of 0, 3 and 1 for ids 12, 11 and 10 give [10, 11].
        _expBookIds =
        [
            .. GetModule<ExpBookModule>().GetAllExpBookToServer().Where(book => book.Value > 0).Select(book => book.Key).Order(),
        ];
        TextTip.SetLocalizeId(_expBookIds.Count > 0 ? "ID_LONG_PRESS_USE" : "ID_EMPTY_LIST");
        ExpBookGroup.ItemCount = _expBookIds.Count;
        ExpBookGroup.ForceRebuildItems(false);
    }

    private async Task OnItemEnabled(ExpBookItem cell, int index)
    {
        // Read anew for the cell being enabled, because ExpBookItem decides from this level
        // whether more books may be used, and the islander may have levelled up since the window
        // opened.
        int level = GetModule<HeroModule>().GetHeroProperty(_npcId, NpcPropertyType.Level);
        await cell.Open(new ExpBookItemContext(_npcId, level, _expBookIds[index]));
        cell.SetOnClickListener(OnExpBookClick);
        if (index == 0)
            _guideModule.RegisterElement(GuideId.ExpItemFirst, cell.GetItemTransform());
    }

    private void OnExpItemDisabled(ExpBookItem cell, int index)
    {
        if (index == 0)
            _guideModule.UnRegisterElement(GuideId.ExpItemFirst);
    }

    /// <summary>Updates the experience bar, and removes an almanac from the grid when it has run out.</summary>
    private void OnExpBookClick(bool isUseSuccess)
    {
        SetExpSliderValue();
        // False means that the use failed or spent the last book. With two books, the first use
        // leaves 1 and passes true, so the grid stays; the second leaves 0 and passes false, so
        // the grid is rebuilt without that almanac.
        if (!isUseSuccess)
            InitExpBookIds();
    }
}
