/*
 * Adds a tip to the text, picture and countdown that TextActivityPanel and its base already
 * handle.
 */
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>The window of a crop festival, which has one more line.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "CropActivityPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class CropActivityPanel : TextActivityPanel
{
    [Component("PanelBG/TextCropTip")]
    public UIText TextCropTip = null!;

    protected override int GetBindingDepth() => 3;

    protected override void InitSet()
    {
        base.InitSet();
        // The tip comes from Description, while the base call fills the main text from Desc.
        TextCropTip.SetLocalizeId(ActObj.Description);
    }
}
