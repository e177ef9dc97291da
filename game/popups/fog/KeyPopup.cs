/*
 * Compares the scene's current keys with the price of an area, on opening and on each
 * SceneKeyChange event. OnOpen sets the slider's maximum and the price text once, as they depend
 * on the area alone; UpdateView redraws the rest. A tap on the button passes the area's id to
 * AreaModule.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows the player's light against the cost of an area and, with enough of it, the button that opens the area.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/KeyPopup.prefab")]
public sealed class KeyPopup : UIObject
{
    [GameObject("PanelBG")]
    public SceneObject PanelBg = null!;

    [Component("PanelBG/ButtonSend")]
    public Transform ButtonSend = null!;

    [Component("SliderProgress")]
    public Slider SliderProgress = null!;

    [Component("SliderProgress/TextKeyProgress")]
    public UIText TextKeyProgress = null!;

    [Component("PanelBG/ButtonSend/TextKeyCount")]
    public UIText TextKeyCount = null!;

    private readonly AreaModule _areaModule = GetModule<AreaModule>();
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private Area _area = null!;

    [Event(EventIdDef.SceneKeyChange)]
    public void OnSceneKeyChange(IEvent e) => UpdateView();

    [ComponentEvent("PanelBG/ButtonSend", ViewEventType.ButtonClick)]
    public void OnSendClick() => _areaModule.ActiveArea(_area.Id);

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        _area = (Area)context!;
        // Comes before UpdateView, which sets the value that is measured against this maximum.
        SliderProgress.Max = _area.Keys;
        TextKeyCount.Value = $"{_area.Keys}";
        UpdateView();
        return true;
    }

    private void UpdateView()
    {
        int keys = _sceneModule.CurrentKey;
        PanelBg.Active = keys >= _area.Keys;
        // The guide gets the button only while its panel is shown, and gets it again on each such
        // redraw.
        if (PanelBg.Active)
            GetModule<GuideModule>().RegisterElement(GuideId.LightUpButton, ButtonSend);
        SliderProgress.Value = keys;
        // The text stops at the price: 12 keys for a price of 10 read "10/10".
        TextKeyProgress.Value = $"{Math.Min(keys, _area.Keys)}/{_area.Keys}";
    }
}
