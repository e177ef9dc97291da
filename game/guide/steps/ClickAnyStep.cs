using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>
/// Highlights one element of the interface and ends with a tap anywhere. If the element is missing, only the talk is shown.
/// </summary>
public sealed class ClickAnyStep(GuideConf_GuideStep_Record row) : ElementStep(row)
{
    protected override async Task Run()
    {
        await WaitGuideElementRegister();
        if (await OpenOverlay<GuideClickAnyPanel>() is not { } panel)
            return;
        var clicked = new TaskCompletionSource();
        panel.SetCallBack(() => clicked.TrySetResult());
        await OpenTalkView();
        await clicked.Task.WaitAsync(Token);
    }
}
