using System.Numerics;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// What stands over the item and tells of its state.
public partial class GoodsView
{
    private static readonly Vector2 _hintArrowGap = new(0, 25);

    private readonly List<IHeadPopup> _popups = [];

    /// <summary>Popups don't follow an item that moves; <see cref="MovingComplete"/> is the time to show them again.</summary>
    public virtual void HideUI()
    {
        foreach (var popup in _popups)
            popup.Hide();
    }

    /// <summary>Of popups that exclude each other, one or none. One that is there already stays as it is.</summary>
    protected static Task ShowOnly(IHeadPopup? popup, params ReadOnlySpan<IHeadPopup> all)
    {
        foreach (var other in all)
            if (other != popup)
                other.Hide();
        return popup?.Show() ?? Task.CompletedTask;
    }

    /// <summary>For the constructor of a view whose item has a popup. It is hidden and ended with all others of the item.</summary>
    /// <param name="offset">One of those in <see cref="GoodsDef"/>.</param>
    /// <param name="shown">Called whenever it is shown, to give it fresh data and to listen to it.</param>
    /// <param name="isHigh">In front of the others: for popups that ask the player something.</param>
    protected HeadPopup<T> AddPopup<T>(Vector2 offset, Func<T, Task>? shown = null, bool isHigh = false)
        where T : UIObject
    {
        var popup = new HeadPopup<T>(this, isHigh ? UIObjectHigh : UIObject, offset, shown);
        _popups.Add(popup);
        return popup;
    }

    /// <summary>The arrow of a hint stands on the top of the item's picture, however tall that is.</summary>
    protected HeadPopup<GuideTipArrowPopup> AddHintArrow() =>
        AddPopup<GuideTipArrowPopup>(
            GoodsDef.CenterOffset,
            arrow =>
            {
                var top = PopupAnchor + new Vector3(0, PictureCollider?.FindTop() ?? 0, 0);
                arrow.SetPanelPosition(top, GoodsDef.CenterOffset + _hintArrowGap);
                return arrow.Refresh();
            }
        );

    /// <summary>Like <see cref="AddPopup"/>, for an effect at a place in units of the board.</summary>
    protected ItemEffect AddEffect(string path, Vector2 place)
    {
        var effect = new ItemEffect(this, path, place);
        _popups.Add(effect);
        return effect;
    }
}
