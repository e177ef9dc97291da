using System.Numerics;
using Hotfix.Game.UI.Home;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// An effect on an item, such as the dust of a dig. It is created on first use, and hidden and recycled with the item's popups.
/// </summary>
/// <param name="owner">The view that carries it.</param>
/// <param name="path">The effect's template.</param>
/// <param name="place">From the left corner of the item's tile, in units of the board.</param>
public sealed class ItemEffect(GoodsView owner, string path, Vector2 place) : IHeadPopup
{
    private Task<GoodsEffectHandPoint?>? _request;
    private GoodsEffectHandPoint? _holder;

    public bool IsShown { get; private set; }

    public async Task Show()
    {
        IsShown = true;
        _holder = await (_request ??= owner.CreateSubView<GoodsEffectHandPoint>(owner.Transform));
        if (!IsShown || _holder == null)
            return;
        _holder.SetEffectPath(path);
        _holder.SetLocalPosition(new(place, 0));
        await _holder.ShowEffect();
    }

    public void Hide()
    {
        IsShown = false;
        _holder?.HideEffect();
    }

    public void Recycle()
    {
        IsShown = false;
        _holder?.Recycle();
    }
}
