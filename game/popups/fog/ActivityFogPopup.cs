/*
 * Keeps the Area it is opened with and asks AreaModule to activate it by its id on a tap.
 */
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>The button that opens an area of a festival island.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/ActivityFogPopup.prefab")]
public sealed class ActivityFogPopup : UIObject
{
    private Area _area = null!;

    [ComponentEvent("PanelBG/ButtonSend", ViewEventType.ButtonClick)]
    public void OnSendClick() => GetModule<AreaModule>().ActiveArea(_area.Id);

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        // Another type throws here; null passes the cast and fails only at the tap.
        _area = (Area)context!;
        return true;
    }
}
