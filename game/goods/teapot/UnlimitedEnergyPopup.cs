/*
 * Renders a minutes label over an item and rebuilds its text whenever the localization raises its
 * event, from the subscription in OnOpen to its removal in OnClose.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows for how long an item gives unlimited energy. Open it with the minutes.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/UnlimitedEnergyPopup.prefab")]
public sealed class UnlimitedEnergyPopup : UIObject
{
    [Component("PanelBG/TextTime")]
    public UIText TextTime = null!;

    private int _minute;

    protected override Task<bool> OnOpen(object? context)
    {
        // The pattern accepts only an int above zero, so null, 0 or another type logs an error and
        // the popup fails to open, before anything is subscribed.
        if (context is not (int minutes and > 0))
        {
            Logger.Error(LogTagDef.View, "UnlimitedEnergy invalid time!");
            return Task.FromResult(false);
        }
        _minute = minutes;
        GameApp.Instance().GetLocalization().OnLocalize += OnLanguageChange;
        // Fills the label without waiting for the event; the handler ignores its argument.
        OnLanguageChange("");
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        GameApp.Instance().GetLocalization().OnLocalize -= OnLanguageChange;
        return base.OnClose();
    }

    private void OnLanguageChange(string language) => TextTime.Value = $"{_minute}{LocalizationUtils.GetLocalizedText("ID_TIME_MINUTE")}";
}
