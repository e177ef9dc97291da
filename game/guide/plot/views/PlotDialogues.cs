/*
 * Types a line by raising the number of shown letters with a tween. SetDialogues has to come
 * before Play, which takes the letter count from the text. When the tween completes, the arrow
 * appears and OnChatFinished is raised. _tween is null when no line is being typed, so Forward
 * then does nothing.
 */
using GameEngine;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Plot;

/// <summary>The box with the speaker's name and a line that is typed out.</summary>
public sealed class PlotDialogues : PlotSubView
{
    [GameObject("ImageBG/ImageLeft")]
    public SceneObject ImageLeft = null!;

    [GameObject("ImageBG/ImageRight")]
    public SceneObject ImageRight = null!;

    /// <summary>The arrow that invites the next tap.</summary>
    [GameObject("ImageBG/Next")]
    public SceneObject Next = null!;

    [Component("ImageBG/ImageName/TextName")]
    public UIText TextName = null!;

    [Component("ImageBG/Scroll View")]
    public ScrollRect ScrollRect = null!;

    [Component("ImageBG/Scroll View/Viewport/Content/TextContent")]
    public UIText TextContent = null!;

    private Tween? _tween;

    public event Action? OnChatFinished;

    public void SetSpeakerPosition(PlotCharacterPosition position)
    {
        var side = position & PlotCharacterPosition.SideMask;
        ImageLeft.Active = side == PlotCharacterPosition.SideLeft;
        ImageRight.Active = side == PlotCharacterPosition.SideRight;
    }

    public void SetDialogues(string speakerName, string content) => (TextName.Value, TextContent.Value) = (speakerName, content);

    /// <summary>The whole line is laid out from the start, so no word jumps to the next row while it is typed.</summary>
    public void Play()
    {
        // Without this, a line still being typed would go on writing ShownLetters alongside the
        // new tween.
        _tween?.Kill();
        SetActive(true);
        Next.Active = false;
        // 1 is the top of the scroll range, so a long text starts at its first row.
        ScrollRect.VerticalNormalizedPosition = 1;
        // The duration grows with the text: 40 letters take twice as long as 20.
        // CharacterChatSpeed is thus the time per letter, and a larger value types more slowly.
        int count = TextContent.LetterCount;
        TextContent.ShownLetters = 0;
        _tween = Tween
            .Value(0, count, count * PlotDef.CharacterChatSpeed, letters => TextContent.ShownLetters = letters)
            .Eased(Ease.Line)
            .OnComplete(OnChatFinishedInternal);
    }

    public void FadeOut()
    {
        Object.FadeAway(Transform.Parent, endScale: 1, PlotDef.StageClearDuration);
        SetActive(false);
    }

    public override void Forward() => _tween?.Speed = PlotDef.ForwardTimeScale;

    public override void Reset()
    {
        _tween?.Kill();
        _tween = null;
        SetActive(false);
        SetSpeakerPosition(default);
        SetDialogues("", "");
    }

    private void OnChatFinishedInternal()
    {
        // Cleared before the event is raised, because a handler may call Play for the next line;
        // clearing afterwards would lose the new tween, and Forward and Reset could not reach it.
        _tween = null;
        Next.Active = true;
        OnChatFinished?.Invoke();
    }
}
