using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Highlights the cell that Pip talks about. Ends when the player dismisses the talk.</summary>
public sealed class LockGridStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    protected override async Task Run()
    {
        GuidePrepare();
        if (await OpenHollowPopup() is { } hole)
            await WaitGuideHollowGridPopup(hole);
    }

    private Task<GuideHollowGridPopup?> OpenHollowPopup() => OpenOverlay<GuideHollowGridPopup>();

    /// <summary>Opens the talk beside the hole and waits until the player dismisses it.</summary>
    private async Task WaitGuideHollowGridPopup(GuideHollowGridPopup hole)
    {
        if (await OpenOverlay(hole.OpenTalkPanel()) is { } talk)
            await talk.WaitForRecycle(Token);
    }
}
