using Clientproto;
using Hotfix.Common;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Game.Orders;

/// <summary>Arranges islanders and their orders.</summary>
public static class Kitchen
{
    public const int BerryTart = 1191004,
        Berries = 1122001,
        OatSack = 1121002;

    /// <summary>Empties the beach and brings Tansy home, as a merge would. No material is known yet, so she has no order.</summary>
    public static GoodsEntity WithTansy(this WholeGame game)
    {
        game.Given.EmptyBoard();
        return game.BringHome(GoodsIds.Tansy, Given.Row[2]);
    }

    public static GoodsEntity BringHome(this WholeGame game, int npcId, Cell cell)
    {
        var npc = game.Given.Item(npcId, cell);
        game.Module<NpcModule>().AddNewNpcAndTryToPlaceOrder(npc.EntityId, npcId);
        game.Seconds(2);
        game.Given.WindowsClosed();
        return npc;
    }

    /// <summary>Tansy's order for a berry tart: one sack of oats, four berries, three minutes.</summary>
    public static OrderDetails WithTartOrdered(this WholeGame game, bool hasMaterials = true)
    {
        game.WithTansy();
        var order = game.Orders().GetOrderById(1)!;
        if (order.IsPlaced)
            order.UpdateOrders(BerryTart, 0, 0, order.ItemIndex);
        else
            game.Orders().PlaceOrder(1, BerryTart);
        if (hasMaterials)
            game.Pantry().AddMaterials([new(OatSack, 1), new(Berries, 4)]);
        game.Seconds(1);
        return order;
    }

    public static GameOptions AtLevel(int level) => new() { Level = level, Saved = Given.TasksDone };

    public static OrderModule Orders(this WholeGame game) => game.Module<OrderModule>();

    public static MaterialModule Pantry(this WholeGame game) => game.Module<MaterialModule>();

    public static HeroModule Heroes(this WholeGame game) => game.Module<HeroModule>();

    public static ItemHero Tansy(this SetData state) => state.Scene.ItemList.Single(item => item.Id == GoodsIds.Tansy).Hero;
}
