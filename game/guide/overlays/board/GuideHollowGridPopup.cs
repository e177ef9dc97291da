namespace Hotfix.Game.UI.Guide;

/// <summary>The hole over a cell that Pip talks about.</summary>
[Asset(PrefabDir + "GuideHollowGridPopup.prefab")]
[UIView(UILevel.Object)]
public sealed class GuideHollowGridPopup : GuideHolePanel
{
    /// <summary>The panel about islanders would cover the hole, so it is refused.</summary>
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
