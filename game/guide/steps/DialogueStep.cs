/*
 * Applies the row's locks, opens the talk panel for the row's talk type and waits until it is
 * recycled. If the panel cannot be opened, the step ends at once.
 */
using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Pip says something. Ends when the player dismisses it.</summary>
public sealed class DialogueStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    protected override async Task Run()
    {
        GuidePrepare();
        SetupFinishCondition();
        if (await OpenOverlay(GuidePanel.OpenTalkPanel((GuideTalkType)GuideStepRecord.TalkType, GetParameterContext(), Token)) is { } talk)
            await talk.WaitForRecycle(Token);
    }
}
