using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Shows one element of the interface. Ends with a tap anywhere. Without the element Pip still says her piece.</summary>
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
