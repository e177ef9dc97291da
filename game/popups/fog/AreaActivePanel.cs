/*
 * Shows the title it is opened with and closes on a tap on its root.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Announces that an area has opened. Open it with the title.</summary>
[Asset("Assets/Bundles/UI/UIView/AreaActive/Prefabs/AreaActivePanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.CivilizationUnlock, SoundIdDef.None)]
public class AreaActivePanel : ChoicePanel
{
    [Component("SafeArea/ImageTitle/TextTitle")]
    public UIText TextTitle = null!;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        // The string is shown as it is, without a lookup, so ChapterActivePanel translates its
        // title before it calls this method.
        TextTitle.Value = (string)context!;
        return base.OnOpen(context);
    }
}
