/*
 * Extends the notice window with two more texts, filled in InitSet after the base has set the main
 * text and picture.
 */
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Announces a festival of orders, with a tip on how to get ready.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "OrderPreviewPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class OrderPreviewPanel : ActivityNoticePanel
{
    [Component("PanelBG/TextTip")]
    public UIText TextTip = null!;

    [Component("PanelBG/TextPre")]
    public UIText TextPre = null!;

    protected override int GetBindingDepth() => 3;

    protected override void InitSet()
    {
        base.InitSet();
        TextTip.SetLocalizeId(ActObj.PreviewTip.Trim());
        // This is the same text id that the base call puts in Text, so both labels show the same
        // words.
        TextPre.SetLocalizeId(ActObj.PreviewText.Trim());
    }
}
