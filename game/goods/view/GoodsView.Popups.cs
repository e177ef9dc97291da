using System.Numerics;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// The popups and effects over the item.
public partial class GoodsView
{
    private static readonly Vector2 _hintArrowGap = new(0, 25);

    private readonly List<IHeadPopup> _popups = [];
    private readonly HeadPopup<GuideTipArrowPopup> _guideTipArrowPopup;

    public GoodsView() => _guideTipArrowPopup = AddPopup<GuideTipArrowPopup>(GoodsDef.CenterOffset);

    /// <summary>Hides all popups, because they do not follow a moving item. <see cref="MovingComplete"/> shows them again.</summary>
    public virtual void HideUI()
    {
        foreach (var popup in _popups)
            popup.Hide();
    }

    /// <summary>Opens the popup when it is wanted, and hides it otherwise.</summary>
    protected static Task OpenOrHide(bool isWanted, IHeadPopup popup, Func<Task> open)
    {
        if (isWanted)
            return open();
        popup.Hide();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Declares a popup of the item; call it in the constructor. The popup is hidden and recycled together with the item's others.
    /// </summary>
    /// <param name="offset">One of the offsets in <see cref="GoodsDef"/>.</param>
    /// <param name="isHigh">Puts the popup on the upper canvas, as needed for those that ask the player something.</param>
    protected HeadPopup<T> AddPopup<T>(Vector2 offset, bool isHigh = false)
        where T : UIObject
    {
        var popup = new HeadPopup<T>(this, isHigh ? UIObjectHigh : UIObject, offset);
        _popups.Add(popup);
        return popup;
    }

    /// <summary>Shows or hides the arrow of a hint. It stands on the top of the item's picture, however tall that is.</summary>
    protected Task OpenArrowTipsPopup(bool isWanted)
    {
        if (!isWanted)
        {
            _guideTipArrowPopup.Hide();
            return Task.CompletedTask;
        }
        return _guideTipArrowPopup.Show(arrow =>
        {
            var top = PopupAnchor + new Vector3(0, PictureCollider?.FindTop() ?? 0, 0);
            arrow.SetPanelPosition(top, GoodsDef.CenterOffset + _hintArrowGap);
            return arrow.Refresh();
        });
    }

    /// <summary>Like <see cref="AddPopup"/>, for an effect at a place in units of the board.</summary>
    protected ItemEffect AddEffect(string path, Vector2 place)
    {
        var effect = new ItemEffect(this, path, place);
        _popups.Add(effect);
        return effect;
    }
}
