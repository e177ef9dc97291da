using Hotfix.Common.Constant;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey;

/// <summary>What the player sees of the island on screen at the beginning of a turn.</summary>
internal sealed class Sight(WholeGame game, Hand hand)
{
    /// <summary>With fewer free cells the player no longer saves things up.</summary>
    private const int EnoughRoom = 10;

    /// <summary>The items that can be used, the nearest to the middle of the screen first.</summary>
    public List<GoodsEntity> Items { get; private set; } = [];
    public int FreeCells { get; private set; }

    /// <summary>What the orders that wait still lack in the pantry, by goods.</summary>
    public Dictionary<int, int> Lacking { get; private set; } = [];

    public bool IsCrowded => FreeCells < EnoughRoom;
    public bool IsOnMainIsland => game.Island.CurrentSceneId == SceneDef.MainSceneId;
    public int LightInWands => OfType(GoodsTypeDef.MagicWand).Sum(wand => wand.Quantity);
    public bool HasFreeWorker => game.Island.GetCurrentSceneFreeWorkerCount() > 0;

    /// <summary>The tea shop has a padlock until the player has once tried to work with too little energy.</summary>
    public bool IsTeaShopOpen => game.Module<GuideTipsArrowModule>().PhysicalAddButtonActive();

    /// <summary>The area that waits for nothing but its light.</summary>
    public Area? NextArea => game.Module<AreaModule>().GetAreas(AreaType.All).FirstOrDefault(area => area.State == AreaState.Unactivated);

    public IEnumerable<GoodsEntity> OfType(params GoodsTypeDef[] types) => Items.Where(item => types.Contains(item.GoodsType));

    /// <summary>Whether a task on the cards counts this kind of action, for any goods or for these.</summary>
    public bool TaskAsks(TaskType type, int goodsId) =>
        game.Module<MainTaskModule>()
            .GetCurTasksList()
            .Exists(task => (TaskType)task.Info.Type == type && (task.Info.Condition == 0 || task.Info.Condition == goodsId));

    public void Refresh()
    {
        if (game.Board == null)
            return;
        var camera = game.Board.GoodsLayer.ToLocal(game.Board.BoardCamera.Transform.Position);
        Items =
        [
            .. game
                .Items.Where(item => item.Interactive() && !hand.Avoids(item))
                .OrderBy(item => System.Numerics.Vector2.DistanceSquared(item.TileCenter, new(camera.X, camera.Y))),
        ];
        var goods = game.Goods;
        FreeCells = game.Module<BlockModule>().GetBlocks().Count(block => goods.PlaceableSpaceCheck(block.Coords));
        var orders = game.Module<OrderModule>();
        Lacking = orders
            .GetAllPlaceOrderIds()
            .Where(id => orders.GetOrderState(id) == OrderState.NoStart)
            .SelectMany(orders.GetLackingMaterial)
            .GroupBy(material => material.GoodsId)
            .ToDictionary(alike => alike.Key, alike => alike.Sum(material => material.GoodsNumber));
    }
}
