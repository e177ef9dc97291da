namespace Hotfix.Game.Objects.Goods;

/// <summary>A popup over an item, whatever its kind.</summary>
public interface IHeadPopup
{
    bool IsShown { get; }

    void Hide();

    /// <summary>Recycles the popup when its item's view closes.</summary>
    void Recycle();
}
