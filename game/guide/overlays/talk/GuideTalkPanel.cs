using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>Pip's speech bubble. It takes no touches and is closed by the overlay or step that opened it.</summary>
[Asset(PrefabDir + "GuideTalkPanel.prefab")]
[UIView(UILevel.Guide)]
[Sound(SoundIdDef.UIOpen2, SoundIdDef.None)]
public sealed class GuideTalkPanel : GuidePanel
{
    [Component("SafeArea/ImageBG/TextContent")]
    public UIText TextContent = null!;

    [Component("SafeArea/ImageBG")]
    public RectTransform ImageBg = null!;

    protected override Task UpdateView()
    {
        float textHeight = GuideTalk.Write(TextContent, GuideStepRecord);
        if (!GuideTalk.SetTalkPosition(ImageBg, (TalkPos)GuideStepRecord.TalkPosition, margin: 20))
            throw new ArgumentOutOfRangeException(nameof(GuideStepRecord.TalkPosition), ToString());
        ImageBg.SizeDelta = new(440, textHeight + 40);
        return Task.CompletedTask;
    }
}
