/*
 * Lights one picture and starts a timer that drives ShowTime and answers yes when it ends.
 * Skipping answers no before that, and the first answer stands.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Shows one of the game's own pictures for a few seconds, in the place of an advertiser's video. Skipping it earns nothing.</summary>
[Asset("Assets/Bundles/UI/UIView/StandIns/Prefabs/TestVideoPanel.prefab")]
[UIView(UILevel.Loading)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class TestVideoPanel : QuestionPanel
{
    private const int Seconds = 5;

    [GameObject("PanelBG/Screen/Film${range}", 1, 4)]
    public List<SceneObject> Films = null!;

    [Component("PanelBG/Track/Fill")]
    public UIImage Progress = null!;

    [Component("PanelBG/TextTime")]
    public UIText TextTime = null!;

    private int _secondsShown;

    [ComponentEvent("PanelBG/ButtonSkip", ViewEventType.ButtonClick)]
    public Task OnSkip() => Answer(false);

    protected override Task<bool> OnOpen(object? context)
    {
        // The remainder is always a valid index: with 4 films, a clock of 1002 gives 2, the third
        // film.
        Films[(int)(ServerClock.Now % Films.Count)].Active = true;
        ShowTime(0);
        AttachTimer(Seconds, () => Answer(true).Forget(), ShowTime);
        return base.OnOpen(context);
    }

    private void ShowTime(float elapsed)
    {
        Progress.FillAmount = elapsed / Seconds;
        // Whole elapsed seconds count, so 2.7 leaves 5 - 2 = 3, and the display stops at 1.
        int left = Math.Max(1, Seconds - (int)elapsed);
        // The text is rebuilt only when the number changes.
        if (left != _secondsShown)
            TextTime.Value = LocalizationUtils.GetLocalizedText("ID_TEST_VIDEO_TIME", _secondsShown = left);
    }
}
