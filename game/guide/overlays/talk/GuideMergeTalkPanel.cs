/*
 * Loads the picture named by the step's row and fits the background and text box to the given text
 * height; the continue button recycles the panel.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>A talk panel that explains a merge rule with a picture.</summary>
[Asset(PrefabDir + "GuideMergeTalkPanel.prefab")]
[UIView(UILevel.Guide)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.None)]
public sealed class GuideMergeTalkPanel : GuideTextPanel
{
    [Component(Bubble + "/ImageTips")]
    public UIImage ImageTips = null!;

    [ComponentEvent(Bubble + "/Button", ViewEventType.ButtonClick)]
    public void OnBtnContinueClick() => OnGuideContinueClick();

    protected override void LayOut(float textHeight)
    {
        ImageTips.Sprite = LoadPicture(GuideStepRecord.TipsPicture);
        // A height of 80 gives the minimum of 460, and 120 gives 520.
        ImageTipsBg.SizeDelta = new(640, textHeight <= 100 ? 460 : textHeight + 400);
        TextBg.SizeDelta = new(586, textHeight + 40);
    }
}
