using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// Goods that wait in the item, such as a harvest, until the player taps the item or the popup over it.
public partial class GoodsView
{
    /// <summary>Places what waits in an item. Tells the player, and returns false, when some of it finds no room.</summary>
    public static bool DropWaiting(GoodsEntity item)
    {
        GameEvents.Dispatch(EventIdDef.GuideClickGoods, item.EntityId);
        bool isEmpty = GetModule<GoodsModule>().DropWaiting(item);
        if (!isEmpty)
            Screen.AddTextNotificationId("ID_NO_SPACE");
        return isEmpty;
    }

    protected Task DropWaiting()
    {
        DropWaiting(Entity);
        return CountDrop();
    }

    /// <summary>Called after every drop. The rules count the work once nothing waits any more.</summary>
    protected virtual Task CountDrop() => UpdateView();

    /// <summary>Shows or hides the popup over waiting goods.</summary>
    protected Task ShowWaiting<T>(bool isWanted, HeadPopup<T> waiting)
        where T : GoodsShowDropPopup =>
        OpenOrHide(
            isWanted,
            waiting,
            () =>
                waiting.Show(popup =>
                {
                    popup.SetClientClaimedHandle(CountDrop);
                    return popup.Refresh();
                })
        );
}
