using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>A step that points at a registered element of the interface.</summary>
public abstract class ElementStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    /// <summary>How long the step waits for its element to be registered. Input is blocked meanwhile.</summary>
    private const float MaxElementWaitSeconds = 3;

    /// <summary>Null when the element does not come on screen.</summary>
    protected async Task<Transform?> WaitGuideElementRegister()
    {
        var screen = HotfixApp.Instance().GetUIManager();
        var deadline = Wait.Seconds(MaxElementWaitSeconds, Token);
        screen.ShowWaitingPanel();
        try
        {
            await Wait.Until(() => TryToGetGuideElement() != null || deadline.IsCompleted, Token);
        }
        finally
        {
            screen.HideWaitingPanel();
        }
        return TryToGetGuideElement();
    }

    protected async Task OpenTalkView()
    {
        if (GuideStepRecord.TalkType == (int)GuideTalkType.Normal)
            await OpenOverlay<GuideTalkPanel>();
    }

    private Transform? TryToGetGuideElement() =>
        HotfixApp.GetModule<GuideModule>().GetGuideElement(GuideStepRecord.CommonParams) is { Object.ActiveInHierarchy: true } element
            ? element
            : null;
}
