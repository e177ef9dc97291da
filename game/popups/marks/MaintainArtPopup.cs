/*
 * Shows the icon of one fixed item and passes a tap to its owner's callback; OnOpen sets the icon
 * before the base class opens.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Marks a treasure that can be polished.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/MaintainArtPopup.prefab")]
public sealed class MaintainArtPopup : UIObject
{
    private const int MaintainItemId = 2100005;

    [Component("PanelBG/ImageIcon")]
    public UIImage ImageIcon = null!;
    private Func<Task>? _action;

    /// <summary>The callback runs when the popup is tapped.</summary>
    public void SetMaintainCallBack(Func<Task> action) => _action = action;

    /// <summary>
    /// Without a callback a tap does nothing. The callback's task is not awaited.
    /// </summary>
    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public void OnPanelClick() => _action?.Invoke().Forget();

    public void UpdateView() => ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(MaintainItemId));

    protected override Task<bool> OnOpen(object? context)
    {
        UpdateView();
        return base.OnOpen(context);
    }
}
