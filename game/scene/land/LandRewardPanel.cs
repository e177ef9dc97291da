using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.BuyLand;

/// <summary>What lies on land that is for sale, shown over its <see cref="BuyLandPanel"/>. Open it with the <see cref="LandContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/BuyLandGift/Prefabs/LandRewardPanel.prefab")]
public sealed class LandRewardPanel : UIItem
{
    [Component("SafeArea/Panel/Title/TextTitle")]
    public UIText TextTitle = null!;

    [SubView("SafeArea/Panel/ScrollReward/Viewport/Content")]
    public UILayoutGroup<ItemIcon> RewardGroup = null!;

    private bool _isClickClose;

    [ComponentEvent("SafeArea/Panel/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public async Task OnButtonCloseClick()
    {
        if (_isClickClose)
            return;
        _isClickClose = true;
        await AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken());
        Recycle();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not LandContext land)
        {
            Logger.Error(LogTagDef.View, "LandRewardPanel invalid context!");
            return Task.FromResult(false);
        }
        TextTitle.Value = LocalizationUtils.GetLocalizedText(land.Name);
        RewardGroup.Show(
            land.GetRewards(),
            (icon, reward) => icon.Open(ItemIconContext.FromConfig(ItemIconType.Goods, reward.GoodsId, reward.Count))
        );
        return base.OnOpen(context);
    }
}
