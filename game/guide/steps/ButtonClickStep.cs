using GameEngine;
using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>
/// Highlights one button. Ends when the button is pressed or disappears, or when a feature raises
/// <see cref="EventIdDef.GuideStepComplete"/>.
/// </summary>
public sealed class ButtonClickStep(GuideConf_GuideStep_Record row) : ElementStep(row)
{
    private bool _isClicked;

    protected override async Task Run()
    {
        SetupFinishCondition();
        if (await WaitGuideElementRegister() is not { } element)
        {
            LogSkipped($"{GuideStepRecord.CommonParams} is not on screen");
            return;
        }
        if (element.Object.GetComponent<Button>() is not { } button)
        {
            Logger.Error(LogTagDef.Guide, "The guide element {0} is no button", GuideStepRecord.CommonParams);
            return;
        }
        Listen(EventIdDef.GuideStepComplete, _ => OnClicked());
        button.Clicked.Add(OnClicked);
        try
        {
            if (await OpenOverlay<GuideButtonClick>() == null)
                return;
            await OpenTalkView();
            await Wait.Until(() => _isClicked || button == null || !button.Object.ActiveInHierarchy || !button.Interactable, Token);
        }
        finally
        {
            button.Clicked.Remove(OnClicked);
        }
    }

    private void OnClicked() => _isClicked = true;
}
