namespace Hotfix.Game.UI.Guide;

/// <summary>Pip's speech bubble by itself; a tap anywhere goes on.</summary>
[Asset(PrefabDir + "GuideNormalTalkPanel.prefab")]
[UIView(UILevel.Guide)]
public sealed class GuideNormalTalkPanel : GuidePanel
{
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBtnContinueClick() => OnGuideContinueClick();

    protected override Task UpdateView() => OpenAuxiliaryView();
}
