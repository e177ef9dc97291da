/*
 * Shows one head icon and reports a tap on it to the list that owns it. The owner opens it with an
 * index, then sets lock, listener, selection and picture.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>One head icon to choose. Open it with its index in the list.</summary>
public sealed class ButtonUserIcon : UIItem
{
    [Component("/")]
    public UIButton ButtonSelected = null!;

    [Component("Mask/Icon")]
    public UIImage Icon = null!;

    [GameObject("Locked")]
    public SceneObject Locked = null!;

    private Action<ButtonUserIcon, int>? _clickFunc;
    private int _iconIndex;

    public async Task RefreshIcon(string iconPath)
    {
        // A blank path leaves the sprite as it was.
        if (!string.IsNullOrWhiteSpace(iconPath))
            Icon.Sprite = await LoadAssetAsync<Sprite>(iconPath);
    }

    public void SetLockedState(bool isLocked) => Locked.Active = isLocked;

    public void SetClickListener(Action<ButtonUserIcon, int> callback) => _clickFunc = callback;

    public void ChangeSelected(bool isSelected) => ButtonSelected.Selected = isSelected;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public async Task OnIconClick()
    {
        if (Locked.Active)
            await TipDialog.Show("ID_SETTING_ICON_LOCKED", GetDestroyCancellationToken());
        else if (!ButtonSelected.Selected)
        {
            // Selected is set before the callback, so a second tap on the same icon finds it true
            // and reports nothing.
            ChangeSelected(true);
            _clickFunc?.Invoke(this, _iconIndex);
        }
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // Unboxing null to an int throws, so an index must be passed.
        _iconIndex = (int)context!;
        return base.OnOpen(context);
    }
}
