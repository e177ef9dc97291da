/*
 * Presents the result of one level-up, which HeroUpgradePanel passes in when the NpcUpgrade event
 * arrives. OnOpen takes the level, name and skill changes from the context, and SetProperty
 * combines those changes with the islander's present skill values from HeroModule. The guide knows
 * the close button from OnOpen until OnClose.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>Shows an islander's level-up: each skill's old value and its gain. Open it with the <see cref="HeroUpgradeContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Hero/Prefabs/UpgradeDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class UpgradeDialog : ChoicePanel
{
    [Component("SafeArea/ImageLevel/TextLevel")]
    public UIText TextLevel = null!;

    [Component("SafeArea/TextName")]
    public UIText TextName = null!;

    [Component("SafeArea/CloseButton")]
    public Transform CloseButton = null!;

    [Component("SafeArea/Build/TextCount")]
    public UIText Build = null!;

    [Component("SafeArea/Build/TextAdd")]
    public UIText BuildAdd = null!;

    [Component("SafeArea/Cooking/TextCount")]
    public UIText Cooking = null!;

    [Component("SafeArea/Cooking/TextAdd")]
    public UIText CookingAdd = null!;

    [Component("SafeArea/Felling/TextCount")]
    public UIText Felling = null!;

    [Component("SafeArea/Felling/TextAdd")]
    public UIText FellingAdd = null!;

    [Component("SafeArea/Plant/TextCount")]
    public UIText Plant = null!;

    [Component("SafeArea/Plant/TextAdd")]
    public UIText PlantAdd = null!;

    [Component("SafeArea/Combat/TextCount")]
    public UIText Combat = null!;

    [Component("SafeArea/Combat/TextAdd")]
    public UIText CombatAdd = null!;

    [Component("SafeArea/Friend/TextCount")]
    public UIText Friend = null!;

    [Component("SafeArea/Friend/TextAdd")]
    public UIText FriendAdd = null!;

    [ComponentEvent("SafeArea/CloseButton", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        // Without the upgrade context there is nothing to show, so opening stops before a text is
        // set or the guide element is registered.
        if (context is not HeroUpgradeContext upgrade)
        {
            Logger.Error(LogTagDef.View, "UpgradeDialog OnOpen invalid context!");
            return Task.FromResult(false);
        }
        TextLevel.Value = upgrade.Level.ToString();
        TextName.Value = GoodsUtils.GetGoodsName(upgrade.NpcId);
        SetProperty(upgrade.NpcId, upgrade.PropertyChangeDic);
        GetModule<GuideModule>().RegisterElement(GuideId.CloseLevelButton, CloseButton);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        GetModule<GuideModule>().UnRegisterElement(GuideId.CloseLevelButton);
        return base.OnClose();
    }

    /// <summary>
    /// Works back to the old value by subtracting the change from the value HeroModule now holds. A
    /// skill at 15 with a change of 3 shows 12 and +3; a skill missing from the changes counts as
    /// 0, so it shows its present value and an empty gain.
    /// </summary>
    private void SetProperty(int npcId, IReadOnlyDictionary<int, int> changes)
    {
        // Both arrays must follow the order of HeroModule.Skills, because Zip pairs them by
        // position. A swapped entry would show one skill's numbers under another, and Zip stops at
        // the shortest sequence without an error.
        UIText[] values = [Build, Cooking, Felling, Plant, Combat, Friend];
        UIText[] gains = [BuildAdd, CookingAdd, FellingAdd, PlantAdd, CombatAdd, FriendAdd];
        foreach (var (skill, value, gain) in HeroModule.Skills.Zip(values, gains))
        {
            int change = changes.GetValueOrDefault(skill);
            value.Value = (GetModule<HeroModule>().GetHeroProperty(npcId, skill) - change).ToString();
            gain.Value = change > 0 ? $"+{change}" : "";
        }
    }
}
