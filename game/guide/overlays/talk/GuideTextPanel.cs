/*
 * Writes the step's talk and passes the height it needs to LayOut, where each subclass sizes its
 * own panel.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>A talk on a panel that grows with its text.</summary>
public abstract class GuideTextPanel : GuidePanel
{
    protected const string Bubble = "SafeArea/ImageBG/ImageTipsBG";

    [Component(Bubble)]
    public RectTransform ImageTipsBg = null!;

    [Component(Bubble + "/Image")]
    public RectTransform TextBg = null!;

    [Component(Bubble + "/Image/Text")]
    public UIText TextContent = null!;

    protected override Task UpdateView()
    {
        LayOut(GuideTalk.Write(TextContent, GuideStepRecord));
        return Task.CompletedTask;
    }

    /// <summary>
    /// Called after the text is set, since the height depends on the localized string.
    /// </summary>
    protected abstract void LayOut(float textHeight);
}
