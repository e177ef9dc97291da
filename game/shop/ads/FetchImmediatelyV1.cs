/*
 * Offers the bottle's gold and diamonds for one video. The base FetchDialog runs the button: it
 * checks HasReward, shows the video and then calls Grant, which leaves the payment and the
 * cooldown to AdBottleModule.
 */
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>A video opens the drifting bottle.</summary>
[Asset("Assets/Bundles/UI/UIView/CompleteImmediately/Prefabs/FetchImmediatelyV1.prefab")]
[UIView(UILevel.Window)]
public sealed class FetchImmediatelyV1 : FetchDialog
{
    [Component("SafeArea/ImageBG/ImageContent/TextDiamond")]
    public UIText TextDiamond = null!;

    [Component("SafeArea/ImageBG/ImageContent/TextGold")]
    public UIText TextGold = null!;

    private readonly AdBottleModule _adBottleModule = GetModule<AdBottleModule>();

    /// <summary>
    /// ReceiveBottle sets the state to Disable, so once the bottle has been taken, a click closes
    /// the dialog without a video.
    /// </summary>
    protected override bool HasReward => _adBottleModule.GetBottleState() == AdBottleState.Enable;

    protected override void Grant() => _adBottleModule.ReceiveBottle(ButtonAdvance.Position);

    protected override Task<bool> OnOpen(object? context)
    {
        // Reads the same text that ReceiveBottle grants from and skips the same reward types, so
        // the labels match the payment.
        foreach (var reward in RewardUtils.TravelRewards(AdBottleModule.AdBottleReward))
            if (reward.RewardType is RewardTypeDef.Diamond or RewardTypeDef.Gold)
                (reward.RewardType == RewardTypeDef.Diamond ? TextDiamond : TextGold).Value = $"{reward.Count}";
        return base.OnOpen(context);
    }
}
