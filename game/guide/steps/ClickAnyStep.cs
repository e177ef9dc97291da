using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>
/// Highlights one element of the interface and ends with a tap anywhere. If the element is missing, only the talk is shown.
/// </summary>
public sealed class ClickAnyStep(GuideConf_GuideStep_Record row) : ElementStep(row)
{
    private readonly TaskCompletionSource _completeGuide = new();

    protected override async Task Run()
    {
        await WaitGuideElementRegister();
        if (await OpenGuideClickAny())
            await WaitGuideComplete();
    }

    /// <summary>Opens the overlay and the talk. False when the overlay cannot be opened.</summary>
    private async Task<bool> OpenGuideClickAny()
    {
        if (await OpenOverlay<GuideClickAnyPanel>() is not { } panel)
            return false;
        panel.SetCallBack(TryToSetCompleteGuideResult);
        await OpenTalkView();
        return true;
    }

    private Task WaitGuideComplete() => _completeGuide.Task.WaitAsync(Token);

    private void TryToSetCompleteGuideResult() => _completeGuide.TrySetResult();
}
