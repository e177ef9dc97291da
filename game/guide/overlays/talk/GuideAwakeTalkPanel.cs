namespace Hotfix.Game.UI.Guide;

/// <summary>A talk panel at the lower edge of the screen, with a continue button.</summary>
[Asset(PrefabDir + "GuideAwakeTalkPanel.prefab")]
[UIView(UILevel.Guide)]
[Sound(SoundIdDef.UIOpen2, SoundIdDef.None)]
public sealed class GuideAwakeTalkPanel : GuideTextPanel
{
    [ComponentEvent(Bubble + "/Button", ViewEventType.ButtonClick)]
    public void OnBtnContinueClick() => OnGuideContinueClick();

    protected override void LayOut(float textHeight)
    {
        SetMaskAlpha();
        ImageTipsBg.SizeDelta = new(413, Math.Max(184, textHeight + 155));
        TextBg.SizeDelta = new(452, textHeight + 24);
        GuideTalk.SetTalkPosition(ImageTipsBg, (TalkPos)GuideStepRecord.TalkPosition, margin: 10);
    }
}
