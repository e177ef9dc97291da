/*
 * Waits for the button's element, applies the row's locks, listens for the press and then opens
 * the overlay. The press and the GuideStepComplete event both set _isClicked, which the final wait
 * polls. A missing element, a missing button or an overlay that fails to open ends Run early.
 */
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
        GuidePrepare();
        // Listening starts before the overlay opens, so a press during the opening still counts.
        AddListenerToButton(button);
        try
        {
            if (await OpenGuideButtonClickPanel())
                await WaitGuideElementButtonClick(button);
        }
        finally
        {
            // GuideStep removes the event listeners itself but does not know this handler, so it
            // is taken off here, also when the wait is cancelled.
            button.Clicked.Remove(TryToSetCompletionClickResult);
        }
    }

    private void AddListenerToButton(Button button)
    {
        Listen(EventIdDef.GuideStepComplete, _ => TryToSetCompletionClickResult());
        button.Clicked.Add(TryToSetCompletionClickResult);
    }

    /// <summary>Opens the overlay and the talk. False when the overlay cannot be opened.</summary>
    private async Task<bool> OpenGuideButtonClickPanel()
    {
        if (await OpenOverlay<GuideButtonClick>() == null)
            return false;
        await OpenTalkView();
        return true;
    }

    /// <summary>
    /// A button that is destroyed, hidden or no longer interactable ends the wait too, since the
    /// player could not press it any more.
    /// </summary>
    private Task WaitGuideElementButtonClick(Button button) =>
        Wait.Until(() => _isClicked || button == null || !button.Object.ActiveInHierarchy || !button.Interactable, Token);

    private void TryToSetCompletionClickResult() => _isClicked = true;
}
