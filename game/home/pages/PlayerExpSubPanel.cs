/*
 * Draws level and experience from the scene module's current values, once on opening and again
 * after each gain of experience. Events serve only as a signal: the amount gained is not added
 * here, but the totals are read anew.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>Shows the island's level and the experience towards the next one.</summary>
public class PlayerExpSubPanel : UIItem
{
    /// <summary>
    /// Needed amounts from this number on get the smaller font: 99999 keeps the font, 100000
    /// switches to size 22.
    /// </summary>
    private const int LongNumber = 100000,
        LongNumberFont = 22;

    [Component("Progress")]
    public Slider Slider = null!;

    [Component("Progress/Icon")]
    public Transform Icon = null!;

    [Component("Progress/Icon/TextLevel")]
    public UIText TextLevel = null!;

    [Component("Progress/TextExp")]
    public UIText TextExp = null!;

    private readonly SceneModule _sceneModule = GetModule<SceneModule>();

    [Event(EventIdDef.ResourcesAddRefresh)]
    public void OnResourcesCountChanged(IEvent e)
    {
        // Gains of other resources raise the same event and must not play the icon's animation.
        if (!e.TryGetContext<ResourceAddedEventContext>(out var gain) || gain.ResourceType != ResourceType.Exp)
            return;
        AnimationUtils.ResetAndPlay(Icon);
        UpdateView();
    }

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        UpdateView();
        return true;
    }

    private void UpdateView()
    {
        var (sceneId, level, exp) = (_sceneModule.CurrentSceneId, _sceneModule.CurrentLevel, _sceneModule.CurrentExp);
        TextLevel.Value = level.ToString();
        // At the highest level the text is emptied and the bar filled, and the method returns
        // before asking for the experience of a next level.
        if (level >= LevelUtils.GetLevelMax(sceneId)) // there is nothing left to count
        {
            (TextExp.Value, Slider.Value) = ("", Slider.Max);
            return;
        }
        int needed = LevelUtils.GetExpMax(sceneId, level);
        TextExp.Value = $"{exp}/{needed}";
        if (needed >= LongNumber)
            TextExp.FontSize = LongNumberFont;
        // The range is set before the value, so that the experience is measured against the
        // current level's need and not the previous one's.
        Slider.Max = needed;
        Slider.Value = exp;
    }
}
