/*
 * Serves at most one islander in a call. TryDo goes through the characters on the board, acts on
 * the first whose order can be cooked or handed over, and passes over the rest; with nobody to
 * serve it returns false.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Brings the islanders home, cooks what they order and collects the dishes.</summary>
internal sealed class Cook(Keeper keeper) : Chore(keeper)
{
    private const int Islanders = 6;

    public override IEnumerable<string> Goals => Game.Module<NpcModule>().NpcCount < Islanders ? ["all islanders"] : [];

    public override bool TryDo()
    {
        var orders = Game.Module<OrderModule>();
        foreach (var islander in Sight.OfType(GoodsTypeDef.Character))
        {
            int orderId = islander.GetIntProperty(GoodsPropertyType.OderId, -1);
            // Starting a dish needs no free cell here, but a finished one is collected only while
            // at least one cell is free; otherwise the next islander is tried.
            if (orders.IsCanCooking(orderId))
                Hand.Tap(islander, "ButtonMake");
            else if (orders.GetOrderState(orderId) != OrderState.Complete || Sight.FreeCells == 0)
                continue;
            else if (OrderModule.OffersDoubleDish)
                Hand.Tap(islander, "ButtonComplete1");
            else
                Hand.Tap(islander);
            Game.Seconds(1);
            return true;
        }
        return false;
    }
}
