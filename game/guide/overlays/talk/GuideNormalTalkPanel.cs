namespace Hotfix.Game.UI.Guide;

/// <summary>Shows only Pip's speech bubble. A tap anywhere closes it.</summary>
[Asset(PrefabDir + "GuideNormalTalkPanel.prefab")]
[UIView(UILevel.Guide)]
public sealed class GuideNormalTalkPanel : GuidePanel
{
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBtnContinueClick() => OnGuideContinueClick();

    protected override Task UpdateView() => OpenAuxiliaryView();
}
