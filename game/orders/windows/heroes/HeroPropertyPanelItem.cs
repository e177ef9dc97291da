/*
 * Shows the details of the islander selected in HeroPanel. A refresh with the list index sets
 * _npcId, fills the level bar and skill rows, looks up the story and returns to the skill tab. An
 * NpcExpChange event runs ResetPropertyText alone, so the open tab and the story stay as they are.
 * The add button opens HeroUpgradePanel for the same _npcId.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.UI;
using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.UI.Orders;

/// <summary>The chosen islander's level and skills on one tab, and the story from the album on the other. Refresh it with the index in the list.</summary>
public sealed class HeroPropertyPanelItem : UIItem
{
    [GameObject("Property")]
    public SceneObject Property = null!;

    [GameObject("DescContent")]
    public SceneObject DescContent = null!;

    [Component("ButtonProperty")]
    public UIButton ButtonProperty = null!;

    [Component("ButtonDesc")]
    public UIButton ButtonDescContent = null!;

    [Component("Property/ExpSlider")]
    public UISlider ExpSlider = null!;

    [Component("Property/ExpSlider/ButtonAdd")]
    public Transform ButtonAddExp = null!;

    [Component("Property/ExpSlider/Icon/TextLevel")]
    public UIText Level = null!;

    [Component("Property/ExpSlider/TextValue")]
    public UIText Exp = null!;

    [SubView("Property/ExpSlider/Badge", context: BadgeIdDef.HeroWindow)]
    public BadgeViewV1 BadgeExpSlider = null!;

    [SubView("Property/Build")]
    public HeroPropertyItem Build = null!;

    [SubView("Property/Cooking")]
    public HeroPropertyItem Cooking = null!;

    [SubView("Property/Felling")]
    public HeroPropertyItem Felling = null!;

    [SubView("Property/Plant")]
    public HeroPropertyItem Plant = null!;

    [SubView("Property/Combat")]
    public HeroPropertyItem Combat = null!;

    [SubView("Property/Friend")]
    public HeroPropertyItem Friend = null!;

    [Component("DescContent/TextName")]
    public UIText TextName = null!;

    [Component("DescContent/TextDesc")]
    public UIText TextDesc = null!;

    private readonly HeroModule _heroModule = GetModule<HeroModule>();

    /// <summary>0 until an islander is chosen.</summary>
    private int _npcId;

    /// <summary>In the order of <see cref="HeroModule.Skills"/>.</summary>
    private HeroPropertyItem[] Rows => [Build, Cooking, Felling, Plant, Combat, Friend];

    public void PlayAnimation()
    {
        foreach (var part in Rows.Select(row => row.Transform).Concat([Property.Transform, ExpSlider.Transform]))
            AnimationUtils.ResetAndPlay(part);
    }

    [ComponentEvent("ButtonProperty", ViewEventType.ButtonClick)]
    public void OnBtnPropertyClick() => SwitchContent(true);

    [ComponentEvent("ButtonDesc", ViewEventType.ButtonClick)]
    public void OnBtnDescClick() => SwitchContent(false);

    /// <summary>
    /// Does nothing while _npcId is 0, since HeroUpgradePanel needs an islander to open with.
    /// </summary>
    [ComponentEvent("Property/ExpSlider/ButtonAdd", ViewEventType.ButtonClick)]
    public Task OnBtnAddExpClick() =>
        _npcId > 0 ? CreateTopView<HeroUpgradePanel>(GetDestroyCancellationToken(), _npcId) : Task.CompletedTask;

    /// <summary>
    /// May arrive before the first refresh; ResetPropertyText then returns at once because _npcId
    /// is still 0.
    /// </summary>
    [Event(EventIdDef.NpcExpChange)]
    public void OnHeroExpChanged(IEvent e) => ResetPropertyText();

    protected override Task<bool> OnOpen(object? context)
    {
        GetModule<GuideModule>().RegisterElement(GuideId.ButtonAddExp, ButtonAddExp);
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (context is not int index)
        {
            Logger.Error(LogTagDef.View, "HeroPropertyPanel OnRefresh invalid context!");
            return Task.FromResult(false);
        }
        // Fetched before _npcId changes, so a failure here leaves the previous islander's details
        // whole instead of mixing two islanders.
        if (!GetModule<PhotoAlbumModule>().GetOpenTabInfo().TryGetValue((int)PhotoAlbumModule.PhotoAlbumType.Npc, out var entryIds))
        {
            Logger.Error(LogTagDef.View, "HeroPropertyPanel OnRefresh get handbookIds fail!");
            return Task.FromResult(false);
        }
        _npcId = _heroModule.GetNpcId(index);
        ResetPropertyText();
        ShowStory(entryIds);
        // A newly chosen islander starts on the skill tab, even if the story of the previous one
        // was open.
        SwitchContent(true);
        return base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        GetModule<GuideModule>().UnRegisterElement(GuideId.ButtonAddExp);
        return base.OnClose();
    }

    private void ResetPropertyText()
    {
        // The checks run from left to right, and ShowHero comes last because it also draws the
        // level bar. It is reached with a positive id and a known record; if it finds no row for
        // the level, the bar and the skill rows keep their old contents.
        if (_npcId <= 0 || NpcUtils.GetNpcRecord(_npcId) is not { } npc || !new LevelBar(ExpSlider, Level, Exp).ShowHero(_npcId))
            return;
        // Rows must match the order of HeroModule.Skills, as Zip pairs them by position.
        foreach (var (row, skill) in Rows.Zip(HeroModule.Skills))
            row.RefreshUI(_heroModule.GetHeroProperty(_npcId, skill).ToString(), GetPropertyStars(npc, skill));
    }

    /// <summary>
    /// The record holds four pairs of attribute and stars, and the first pair that names the skill
    /// wins. If Attribute2 is the skill and Star2 is 3, the result is 3 and the row turns on
    /// ThreeStar alone. A skill in none of the pairs gets 0, which turns off all three star
    /// objects.
    /// </summary>
    private static int GetPropertyStars(NpcConf_Npc_Record npc, int propertyType) =>
        propertyType == npc.Attribute1 ? npc.Star1
        : propertyType == npc.Attribute2 ? npc.Star2
        : propertyType == npc.Attribute3 ? npc.Star3
        : propertyType == npc.Attribute4 ? npc.Star4
        : 0;

    /// <summary>The story is that of the album entry whose chain ends with the islander.</summary>
    private void ShowStory(List<int> entryIds)
    {
        var album = GetModule<PhotoAlbumModule>();
        // Compares the last goods id of each entry's chain with the islander's id: a chain of 7,
        // 8, 1003 belongs to islander 1003. Find takes the first match and yields 0 when there is
        // none; without album info for the result, the texts are not touched.
        if (album.GetHandBookInfo(entryIds.Find(id => album.GetGoodsList(id).LastOrDefault() == _npcId)) is not { } story)
            return;
        TextName.SetLocalizeId(story.Name);
        TextDesc.SetLocalizeId(story.Describe);
    }

    private void SwitchContent(bool isShowProperty)
    {
        // One flag drives both tabs and both buttons, so exactly one tab is shown and its button
        // is the selected one.
        Property.Active = ButtonProperty.Selected = isShowProperty;
        DescContent.Active = ButtonDescContent.Selected = !isShowProperty;
    }
}
