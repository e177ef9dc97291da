namespace Hotfix.Game.UI.Guide;

/// <summary>The hole over a cell that Pip talks about.</summary>
[Asset(PrefabDir + "GuideHollowGridPopup.prefab")]
[UIView(UILevel.Object)]
public sealed class GuideHollowGridPopup : GuideHolePanel
{
    /// <summary>Opens the step's talk overlay. <see cref="GuideHeroLevelUpTips"/> is refused because it would cover the hole.</summary>
    public async Task<GuidePanel?> OpenTalkPanel()
    {
        var talkType = (GuideTalkType)GuideStepRecord.TalkType;
        ArgumentOutOfRangeException.ThrowIfEqual(talkType, GuideTalkType.HeroLevelUpTips);
        return await OpenTalkPanel(talkType, ParameterContext, GetDestroyCancellationToken());
    }

    protected override Task UpdateView()
    {
        ShowHole();
        return Task.CompletedTask;
    }
}
