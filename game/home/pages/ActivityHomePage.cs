using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>The home page of festival islands, which have energy of their own.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/ActivityHomePage.prefab")]
public sealed class ActivityHomePage : HomePage
{
    private const string Top = "PanelBG/PanelTop";

    [SubView(Top + "/ResourcesPower", context: ResourceType.Power)]
    public CoinAddCommon PowerResources = null!;

    [GameObject(Top + "/ButtonContent/ButtonBuddy")]
    public SceneObject BuddyObj = null!;

    [SubView(Top + "/ResourcesPower/Progress/Add/Badge", context: BadgeIdDef.HomeActionButton)]
    public BadgeViewV1 BadgeAction = null!;

    [SubView(Top + "/ResourcesPower/BadgeAdPower", context: BadgeIdDef.HomeAdPowerIcon)]
    public BadgeViewV1 BadgeAdPowerIcon = null!;

    [Component(Top + "/ResourcesPower/BadgeAdPower/ImageAdvertising/Image")]
    public UIImage BadgeAdPowerImage = null!;

    protected override MusicIdDef Music => MusicIdDef.Pirate;

    public override Vector3 GetResourcesTargetPosition(ResourceType resourceType) =>
        resourceType switch
        {
            ResourceType.Power => PowerResources.Icon.Transform.Position,
            ResourceType.Activity when ActivityDic.GetValueOrDefault(ActivityModule.GetIndex()) is var entry && entry != null =>
                entry.GetPosition(),
            _ => base.GetResourcesTargetPosition(resourceType),
        };

    public override Vector3 GetFlyItemTargetPosition(GoodsTypeDef goodsType) => Transform.ToLocal(Vector3.Zero) with { Z = 0 };

    [ComponentEvent(Top + "/ResourcesPower/BadgeAdPower", ViewEventType.ButtonClick)]
    public Task OnBtnAdPowerClick() => OpenAdPower(PowerResources);

    [Event(EventIdDef.RawFlyItemToUIComplete)]
    public void OnRawFlyItemToUIComplete(IEvent e)
    {
        if (e.GetContext() is not GoodsTypeDef)
            Logger.Error(LogTagDef.View, "OnRawFlyItemToUIComplete invalid context!");
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        GetModule<MaintainModule>().ResetPointMax(isGuideComplete: false);
        if (PlayerModule.HasBuyNoAds(out _))
            BadgeAdPowerImage.Sprite = await LoadAssetAsync<Sprite>(BadgeNoAdPowerIcon);
        return true;
    }

    protected override void InitUIDic()
    {
        base.InitUIDic();
        UiLockDic[UiBlockType.MysteryCollectionUi] = ButtonCollection;
        UiLockDic[UiBlockType.MysteryShopUi] = ButtonShop;
        UiLockDic[UiBlockType.MysteryFriend] = BuddyObj;
    }
}
