namespace Hotfix.Game.UI.Popup;

/// <summary>A popup over an item of the board. Open it with the item's entity.</summary>
public abstract class ItemPopup : UIObject
{
    protected GoodsEntity Entity { get; private set; } = null!;

    public override Task<bool> Open(object? context = null)
    {
        Entity = (GoodsEntity)context!;
        return base.Open(context);
    }
}
