namespace Hotfix.Game.Objects.Goods;

/// <summary>The view of an item whose time can run out while the player is away. The board settles it when the island is entered.</summary>
public interface ITimedGoods
{
    /// <summary>Ends the item if its time is up; false when it is not.</summary>
    bool CompletedImmediately();
}
