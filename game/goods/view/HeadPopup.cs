using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// Room for one popup over an item. The popup is made when it is first shown, is then kept, and is made anew if it has ended by itself.
/// </summary>
/// <param name="owner">The view whose item it belongs to; the popup opens with that item.</param>
/// <param name="canvas">Where it lies.</param>
/// <param name="offset">From the left corner of the item's tile, in units of the canvas.</param>
/// <param name="shown">Called whenever it is shown: what it tells may have changed, and it has to know whom to answer.</param>
public sealed class HeadPopup<T>(GoodsView owner, RectTransform? canvas, Vector2 offset, Func<T, Task>? shown) : IHeadPopup
    where T : UIObject
{
    private T? _popup;
    private Task? _request;
    private bool _isWanted,
        _isOver;

    /// <summary>Null while there is none.</summary>
    public T? View => _popup == null ? null : _popup;

    /// <summary>What the popup opens with, if that is not the item.</summary>
    public object? Context { get; set; }

    public bool IsShown => View is { Visible: true };

    /// <summary>Over the cell of the item. Nothing comes up when it is hidden again before it is complete.</summary>
    public async Task Show()
    {
        _isWanted = !_isOver && !owner.IsHeld;
        if (View == null && _isWanted)
            await (_request is { IsCompleted: false } ? _request : _request = Create());
        if (!_isWanted || View is not { } popup)
            return;
        popup.SetVisible(true);
        popup.SetPanelPosition(owner.PopupAnchor, offset);
        if (shown != null)
            await shown(popup);
    }

    public void Hide()
    {
        _isWanted = false;
        View?.FadeOut();
    }

    public void Recycle()
    {
        (_isWanted, _isOver) = (false, true);
        View?.Recycle();
        _popup = null;
    }

    private async Task Create()
    {
        var popup = await owner.CreateSubView<T>(canvas, Context ?? owner.Entity);
        if (_isOver)
            popup?.Recycle();
        else
            _popup = popup;
        View?.Object.GetComponent<ItemTap>()?.EntityId = owner.EntityId;
        if (!_isWanted)
            View?.SetVisible(false);
    }
}
