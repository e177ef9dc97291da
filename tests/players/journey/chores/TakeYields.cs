/*
 * Empties one source in a call, tried in a fixed order: items that hold a yield, dishes, closed
 * boxes, then bubbles. The free cells decide how far down that order TryDo gets.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Lays out what waits in trees, mines, chests, dishes and bubbles.</summary>
internal sealed class TakeYields(Keeper keeper) : Chore(keeper)
{
    public override bool TryDo()
    {
        if (Sight.FreeCells == 0)
            return false;
        if (Sight.Items.Find(HoldsYield) is { } full)
            return Tried(Hand.Tap(full));
        // With 1 to 5 free cells only the yields above are taken; from 6 on the rest follows.
        if (Sight.FreeCells < MakeRoom.LeastRoom)
            return false;
        if (Sight.OfType(GoodsTypeDef.CookBook).FirstOrDefault() is { } dish)
            return Tried(Hand.Tap(dish));
        if (Sight.OfType(GoodsTypeDef.TreasureBox, GoodsTypeDef.SeedsPackage).FirstOrDefault(IsClosed) is { } box)
            return Tried(Hand.Tap(box, "BoxOpenDialog/ButtonGreen"));
        // Of bubbles on one spot the last lies on top.
        if (Game.Module<BubbleModule>().GetAllBubbleData().Count > 0 && Game.FindAll("UIObject/Bubble/Bubble") is [.., var bubble])
            return Tried(Hand.TapOnBoard(bubble));
        return false;
    }

    /// <summary>
    /// The tip flag counts for every type, the drops do not: beds are left out, and dishes have
    /// their own branch, which asks for more room.
    /// </summary>
    private static bool HoldsYield(GoodsEntity item) =>
        item.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods)
        || item.HasDrops() && item.GoodsType is not (GoodsTypeDef.FruitTrees or GoodsTypeDef.CookBook);

    private static bool IsClosed(GoodsEntity box) => !box.GetBooleanProperty(GoodsPropertyType.AutoDropped);

    /// <summary>
    /// True even after a failed tap, so the turn is spent; only a successful one lets time pass.
    /// </summary>
    private bool Tried(bool hasTapped)
    {
        if (hasTapped)
            Game.Step(.5f);
        return true;
    }
}
