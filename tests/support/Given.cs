using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests;

/// <summary>
/// Sets up a <see cref="WholeGame"/> directly through its modules. The behaviour under test is driven by the pointer instead.
/// </summary>
public sealed partial class Given(WholeGame game)
{
    /// <summary>A chain of adjacent cells on the first beach; empty after <see cref="EmptyBoard"/>.</summary>
    public static readonly Cell[] Row = [new(-5, -3), new(-5, -2), new(-5, -1), new(-5, 0), new(-5, 1), new(-5, 2)];

    /// <summary>Removes all items that are neither under fog nor caught.</summary>
    public void EmptyBoard()
    {
        foreach (var item in game.Items.Where(item => item.Interactive()))
            game.Goods.RemoveSingleGoods(item, isDirect: true);
        game.Step();
    }

    /// <summary>Puts an item on a cell, replacing what was there; without a cell, on a free one near the first beach.</summary>
    /// <param name="prepare">Changes the item before its view is created.</param>
    public GoodsEntity Item(int goodsId, Cell? cell = null, Action<GoodsEntity>? prepare = null)
    {
        var item = Put(goodsId, cell);
        prepare?.Invoke(item);
        game.Seconds(.5);
        return item;
    }

    public List<GoodsEntity> Items(int goodsId, params IEnumerable<Cell> cells)
    {
        List<GoodsEntity> items = [.. cells.ToList().Select(cell => Put(goodsId, cell))];
        game.Seconds(.5);
        return items;
    }

    /// <summary>Fills all free cells except these with an item that does not merge.</summary>
    public void FullBoard(params Cell[] free)
    {
        game.Goods.FindNearBySpace(Row[1], 1000, out var cells);
        Items(GoodsIds.TimberFrame, cells.Except(free));
    }

    /// <summary>Sets the player's gold or diamonds, or the energy, light or tickets of the current island.</summary>
    public void Has(ResourceType type, int amount)
    {
        bool isMoney = type is ResourceType.Gold or ResourceType.Diamond;
        int more = amount - Count(type);
        if (more > 0 && isMoney)
            game.Player.AddPlayerResources(type, more, 0, sendEvent: true);
        else if (more > 0)
            game.Island.AddSceneResources(type, more, 0, null, sendEvent: true);
        else if (more < 0)
            Assert.True(isMoney ? game.Player.SubtractionPlayerResources(type, -more) : game.Island.SubtractionResources(type, -more));
        game.Step();
    }

    /// <summary>
    /// Adds experience, with its level-ups and their windows. To set a level without them, use <see cref="GameOptions.Level"/>.
    /// </summary>
    public void Exp(int amount)
    {
        game.Island.AddSceneResources(ResourceType.Exp, amount, 0, null, sendEvent: true);
        game.Step();
    }

    /// <summary>Opens areas with their items, free of charge and without the event that hands out tasks and lessons.</summary>
    public void OpenAreas(params IEnumerable<int> areaIds)
    {
        foreach (var area in areaIds.Select(id => game.Module<AreaModule>().GetArea(id)!))
        {
            if (area.State == AreaState.Locked)
                game.Goods.CreateGoodsByArea(area, createGoodsView: true);
            area.State = AreaState.Activated;
            game.Goods.ActivateGoodsByArea(area, sendRefreshEvent: true);
        }
        GameEvents.Dispatch(EventIdDef.FogUpdate);
        game.Seconds(3);
    }

    private int Count(ResourceType type) =>
        type switch
        {
            ResourceType.Gold => game.Player.Gold,
            ResourceType.Diamond => game.Player.Diamond,
            ResourceType.Power => game.Island.CurrentPower,
            ResourceType.Key => game.Island.CurrentKey,
            ResourceType.TicketLow => game.Island.CurrentTicketLow,
            ResourceType.TicketMiddle => game.Island.CurrentTicketMiddle,
            ResourceType.TicketHigh => game.Island.CurrentTicketHigh,
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };

    private GoodsEntity Put(int goodsId, Cell? cell)
    {
        int size = GoodsUtils.GetGoodsConfig(goodsId)!.Size;
        var place = cell ?? default;
        if (cell == null)
            Assert.True(size == 1 ? game.Goods.FindNearBySpace(Row[1], out place) : game.Goods.FindEmptySpace(size, out place), "No room.");
        for (int x = 0; x < size; x++)
        for (int y = 0; y < size; y++)
            if (game.At(new(place.X + x, place.Y + y)) is { } inTheWay)
                game.Goods.RemoveSingleGoods(inTheWay, isDirect: true);
        return game.Item(game.Goods.AddSingleGoods(goodsId, place, isPlayAppearAnim: false, delayTime: 1))!;
    }
}
