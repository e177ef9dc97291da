using GameEngine;

namespace Hotfix.Game.UI.Activities;

/// <summary>The dot of one page of gift packs.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "DailyGiftToggle.prefab")]
public sealed class GiftToggle : UIItem
{
    [Component("/")]
    public Toggle Toggle = null!;

    public void SetGroup(ToggleGroup group) => Toggle.Group = group;
}
