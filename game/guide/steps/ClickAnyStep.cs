using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Shows one element of the interface. Ends with a tap anywhere.</summary>
public sealed class ClickAnyStep(GuideConf_GuideStep_Record row) : ElementStep(row)
{
    protected override async Task Run()
    {
        if (await WaitGuideElementRegister() == null || await OpenOverlay<GuideClickAnyPanel>() is not { } panel)
            return;
        var clicked = new TaskCompletionSource();
        panel.SetCallBack(() => clicked.TrySetResult());
        await OpenTalkView();
        await clicked.Task.WaitAsync(Token);
    }
}
