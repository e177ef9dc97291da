using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows what the Star Hall has produced: goods, or resources such as money. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/RewardShowDropPopup.prefab")]
public sealed class RewardShowDropPopup : GoodsShowDropPopup
{
    [Component("PanelBG/ResImageIcon")]
    public UIImage ResImageIcon = null!;

    /// <summary>The hall's reward text; empty once it has been collected.</summary>
    private string Reward =>
        Entity.GoodsType == GoodsTypeDef.Exhibition && Entity.GetIntProperty(GoodsPropertyType.HasReward) == 1
            ? ExhibitionHallUtils.ParseCastleLevelReward(Entity.GoodsId, Entity.GetIntProperty(GoodsPropertyType.ExhibitionLevel))
            : "";

    public override async Task UpdateView()
    {
        await base.UpdateView();
        var resource = Reward is { Length: > 0 } text
            ? RewardUtils.GetResourceTypeByRewardType(RewardUtils.TravelRewards(text).First().RewardType)
            : ResourceType.None; // the base class shows the waiting goods
        ResImageIcon.Object.Active = resource != ResourceType.None;
        ImageIcon.Object.Active = resource == ResourceType.None;
        if (resource != ResourceType.None)
            ResImageIcon.Sprite = LoadAsset<Sprite>(PathDef.UICommonDir + ResourceDef.ResourceIcons[resource]);
    }

    /// <summary>The members of the base class are bound, too.</summary>
    protected override int GetBindingDepth() => 2;
}
