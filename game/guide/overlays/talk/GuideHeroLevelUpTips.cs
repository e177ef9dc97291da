namespace Hotfix.Game.UI.Guide;

/// <summary>A talk panel that explains how islanders level up. A tap anywhere closes it.</summary>
[Asset(PrefabDir + "GuideHeroLevelUpTips.prefab")]
[UIView(UILevel.Guide)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.None)]
public sealed class GuideHeroLevelUpTips : GuideTextPanel
{
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBtnCloseClick() => OnGuideContinueClick();

    protected override void LayOut(float textHeight)
    {
        ImageTipsBg.SizeDelta = new(588, textHeight <= 85 ? 365 : textHeight + 320);
        TextBg.SizeDelta = new(586, textHeight + 40);
    }
}
