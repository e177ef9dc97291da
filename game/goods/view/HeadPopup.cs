using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// Holds one popup over an item. The popup is created on first use and then kept; if it recycles itself, the next use creates a new one.
/// </summary>
/// <param name="owner">The view whose item it belongs to; the popup opens with that item.</param>
/// <param name="canvas">The parent of the popup.</param>
/// <param name="offset">From the left corner of the item's tile, in units of the canvas.</param>
public sealed class HeadPopup<T>(GoodsView owner, RectTransform? canvas, Vector2 offset) : IHeadPopup
    where T : UIObject
{
    /// <summary>The reach of a popup by itself and over a large site, in units of the canvas; see <see cref="Transform.Reach"/>.</summary>
    private const float PopupReach = 400 + BuildCountdownPopup.LargeSiteRise;

    private T? _popup;
    private Task? _request;
    private bool _isWanted,
        _isRecycled;

    /// <summary>Null while the popup does not exist.</summary>
    public T? View => _popup == null ? null : _popup;

    /// <summary>The popup's open context; when null, it opens with the item's entity.</summary>
    public object? Context { get; set; }

    public bool IsShown => View is { Visible: true };

    /// <summary>Shows the popup over the item's cell, unless <see cref="Hide"/> is called while it is still loading.</summary>
    /// <param name="prepare">Called once the popup is shown, to refresh it and set its callbacks.</param>
    public async Task Show(Func<T, Task>? prepare = null)
    {
        _isWanted = !_isRecycled && !owner.IsHeld;
        if (View == null && _isWanted)
            await (_request is { IsCompleted: false } ? _request : _request = Create());
        if (!_isWanted || View is not { } popup)
            return;
        popup.SetVisible(true);
        popup.SetPanelPosition(owner.PopupAnchor, offset);
        if (prepare != null)
            await prepare(popup);
    }

    /// <inheritdoc cref="Show(Func{T, Task})"/>
    public Task Show(Action<T> prepare) =>
        Show(popup =>
        {
            prepare(popup);
            return Task.CompletedTask;
        });

    /// <summary>Shows a popup that needs no preparation when it is wanted, and hides it otherwise.</summary>
    public Task ShowIf(bool isWanted)
    {
        if (isWanted)
            return Show();
        Hide();
        return Task.CompletedTask;
    }

    public void Hide()
    {
        _isWanted = false;
        View?.FadeOut();
    }

    public void Recycle()
    {
        (_isWanted, _isRecycled) = (false, true);
        View?.Recycle();
        _popup = null;
    }

    private async Task Create()
    {
        var popup = await owner.CreateSubView<T>(canvas, Context ?? owner.Entity);
        if (_isRecycled)
            popup?.Recycle();
        else
            _popup = popup;
        View?.Object.GetComponent<ItemTap>()?.EntityId = owner.EntityId;
        if (View is { } made && made.Object.GetComponentInChildren<Backdrop>() == null) // a backdrop covers the screen
            made.Transform.Reach = PopupReach;
        if (!_isWanted)
            View?.SetVisible(false);
    }
}
