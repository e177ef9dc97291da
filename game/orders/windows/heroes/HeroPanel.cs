/*
 * Ties the list of islanders to the details of the chosen one and to the team's skill bars. OnOpen
 * picks the first selection and rebuilds the list; OnItemEnable fills the cells and selects the
 * one whose index matches _selectedIndex. Taps arrive through OnHeroItemClick and end in the same
 * ChangeHeroSelected, which updates the portrait, the name and PropertyPanelItem. After a level-up
 * the selected cell and the team bars are read again.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The islanders' window: a list of them, the chosen one's skills, and the levels that all of them reach together.</summary>
[Asset("Assets/Bundles/UI/UIView/Hero/Prefabs/HeroPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class HeroPanel : ChoicePanel
{
    private const string Body = "SafeArea/PanelBG",
        Team = Body + "/PropertyPanel";

    [Component(Body + "/ImageNPC")]
    public UIImage ImageNpc = null!;

    [Component(Team + "/ButtonTip")]
    public RectTransform TipTrans = null!;

    [Component(Body + "/TextName")]
    public UIText TextName = null!;

    [SubView(Body + "/HeroPropertyPanel")]
    public HeroPropertyPanelItem PropertyPanelItem = null!;

    [SubView(Team + "/BuildCount")]
    public HeroPropertySlider Build = null!;

    [SubView(Team + "/CookingCount")]
    public HeroPropertySlider Cooking = null!;

    [SubView(Team + "/FellingCount")]
    public HeroPropertySlider Felling = null!;

    [SubView(Team + "/PlantCount")]
    public HeroPropertySlider Plant = null!;

    [SubView(Team + "/CombatCount")]
    public HeroPropertySlider Combat = null!;

    [SubView(Team + "/FriendCount")]
    public HeroPropertySlider Friend = null!;

    [SubView(Body + "/GridNPC/Viewport/Content")]
    public UILayoutGroup<HeroItem> HeroGroup = null!;

    [Component(Body)]
    public Animation PanelBgAni = null!;

    [Component(Team)]
    public Animation PropertyAni = null!;

    private readonly HeroModule _heroModule = GetModule<HeroModule>();
    private readonly GuideModule _guideModule = GetModule<GuideModule>();
    /// <summary>
    /// The cell that carries the selection mark; null until the cell at _selectedIndex has been
    /// enabled for the first time.
    /// </summary>
    private HeroItem? _oldSelected;
    private int _selectedIndex;

    /// <summary>In the order of <see cref="HeroModule.Skills"/>.</summary>
    private HeroPropertySlider[] Bars => [Build, Cooking, Felling, Plant, Combat, Friend];

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent(Body + "/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [ComponentEvent(Team + "/ButtonTip", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIOpen2)]
    public Task OnBtnTipClick() => CreateSubView<TipPopup>(Transform, SkillTips.AboutTheTeam(TipTrans.Position));

    [Event(EventIdDef.NpcUpgrade)]
    public async Task OnHeroUpgrade(IEvent e)
    {
        // Redraws the level in the selected cell. The team bars follow because they show totals
        // that a level-up can move.
        if (_oldSelected != null)
            await _oldSelected.Refresh();
        SetPropertyCount();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // Has to be known before the rebuild below, because OnItemEnable compares cell indexes
        // with it to find the cell to select.
        _selectedIndex = _heroModule.FindUnlockedNpcIndex();
        // Pairs bars and skills by position, so Bars must keep the order of HeroModule.Skills.
        // Init also draws the bar's first values.
        foreach (var (bar, skill) in Bars.Zip(HeroModule.Skills))
            bar.Init(skill, CreateTipPopup);
        HeroGroup.SetItemEnabledAction(OnItemEnable);
        HeroGroup.ItemCount = _heroModule.GetNpcCount();
        HeroGroup.ForceRebuildItems(true);
        _guideModule.RegisterElement(GuideId.HeroTipsButton, TipTrans);
        _guideModule.RegisterElement(GuideId.HeroAttributeContent, PropertyPanelItem.Property.Transform);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _guideModule.UnRegisterElement(GuideId.HeroTipsButton);
        _guideModule.UnRegisterElement(GuideId.HeroAttributeContent);
        return base.OnClose();
    }

    private async Task OnItemEnable(HeroItem cell, int index)
    {
        await cell.Open(index);
        cell.SetClickAction(OnHeroItemClick);
        // The layout group may reuse a cell that showed another islander, so an old mark is
        // cleared before the index decides whether this one is selected.
        cell.ChangeSelected(false);
        if (index == _selectedIndex)
            await ChangeHeroSelected(cell, index);
    }

    private Task OnHeroItemClick(HeroItem cell, int index)
    {
        // Played for taps alone: the selection made while the list is being filled goes straight
        // to ChangeHeroSelected.
        PlayAnimation(cell);
        return ChangeHeroSelected(cell, index);
    }

    /// <summary>
    /// Moves the mark and then shows the islander. The old cell is unmarked before the new one is
    /// marked because both can be the same object when the selected cell is enabled again; in the
    /// reverse order it would end up unmarked.
    /// </summary>
    private Task ChangeHeroSelected(HeroItem cell, int index)
    {
        if (_oldSelected != null)
            _oldSelected.ChangeSelected(false);
        (_oldSelected, _selectedIndex) = (cell, index);
        cell.ChangeSelected(true);
        int npcId = _heroModule.GetNpcId(index);
        ImageNpc.Sprite = LoadAsset<Sprite>(NpcUtils.GetNpcDrawPath(npcId));
        TextName.Value = GoodsUtils.GetGoodsName(npcId);
        // Takes the index in the list, not the islander's id; the panel looks the id up itself.
        return PropertyPanelItem.Refresh(index);
    }

    private void PlayAnimation(HeroItem cell)
    {
        PropertyPanelItem.PlayAnimation();
        // Restarts the six bars, both panel parts and the tapped cell together.
        foreach (var part in Bars.Select(bar => bar.Transform).Concat([PanelBgAni.Transform, PropertyAni.Transform, cell.Transform]))
            AnimationUtils.ResetAndPlay(part);
    }

    private void SetPropertyCount()
    {
        foreach (var bar in Bars)
            bar.SetProperty();
    }

    private Task CreateTipPopup(int propertyType, Vector3 worldPosition) =>
        CreateSubView<TipPopup>(Transform, SkillTips.AboutSkill(propertyType, worldPosition));
}
