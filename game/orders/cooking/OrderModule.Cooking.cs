using System.Numerics;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

// Cooking an order, finishing it early and collecting the dish.
public sealed partial class OrderModule
{
    // Milliseconds. A dish collected in the window waits until the window has closed.
    private const int DishFlightDelay = 200,
        DishAppearDelay = 700,
        WindowCloseDelay = 400,
        ActivityPointsDelay = 300;

    /// <summary>The cells around an islander that the camera also shows.</summary>
    private const int SightRadius = 4;

    /// <summary>With this many seconds of cooking left or fewer, an order can be finished for free.</summary>
    public static int FreeSeconds => FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime);

    /// <summary>Up to a certain level a finished dish is collected in the window, where a video doubles it.</summary>
    public static bool OffersDoubleDish =>
        GetModule<SceneModule>().CurrentLevel <= FunctionUtils.GetIntValue(FunctionIdDef.DoubleOrderLevel);

    public bool IsCanCooking(int orderId) => GetOrderState(orderId) == OrderState.NoStart && CheckMaterialIsEnough(orderId);

    /// <summary>Takes the materials and starts the cooking; does nothing unless <see cref="IsCanCooking"/>.</summary>
    public void Cooking(int orderId)
    {
        if (!IsCanCooking(orderId))
            return;
        var order = _orders[orderId];
        order.UpdateOrders(order.Recipe, ServerClock.Now, 0, order.ItemIndex);
        order.Interval = GetModule<HeroModule>().GetAttributeCount(NpcAttributeType.Cooking)!.GetSubTime(order.Interval);
        var used = new Dictionary<int, int>();
        foreach (var (goodsId, count) in ParseOrderMaterial(orderId)!)
        {
            used[goodsId] = count;
            Pantry.SubtractionMaterial(goodsId, count);
        }
        GameEvents.Dispatch(EventIdDef.OrderStateChanged, order);
        Report(
            new PARMakeOrder
            {
                Details = order,
                SubMaterials = used,
                Materials = Pantry.GetAllMaterials(),
            }
        );
    }

    /// <summary>Diamonds that it costs to finish now.</summary>
    public int CalcSpeedPayNumber(int orderId) =>
        GetOrderById(orderId) is { TimeLeft: > 0 } order ? GoodsUtils.ExchangeTimeToDiamond(order.TimeLeft) : 0;

    /// <summary>Pays for the time left and ends the cooking; false when the player cannot pay.</summary>
    public bool CookingSpeed(int orderId)
    {
        if (GetOrderById(orderId) is not { } order || !TimePrice.OfDiamonds(CalcSpeedPayNumber(orderId)).TryPay())
            return false;
        FinishNow(order);
        return true;
    }

    public bool CookingFreeSpeed(int orderId)
    {
        if (GetOrderById(orderId) is not { } order || order.TimeLeft > FreeSeconds)
            return false;
        FinishNow(order);
        return true;
    }

    /// <summary>
    /// Drops the dishes beside the islander and starts the cooldowns of islander and slot. Returns false and changes nothing when the order
    /// is not ready or there is no room.
    /// </summary>
    /// <param name="orderId">The slot.</param>
    /// <param name="isDirect">Collected on the board, not in the window.</param>
    /// <param name="dropTimes">How many dishes.</param>
    /// <param name="windowPoint">Where in the window the points of an order festival fly from.</param>
    public bool CookingComplete(int orderId, bool isDirect, int dropTimes, Vector3 windowPoint = default)
    {
        if (
            GetOrderById(orderId) is not { Recipe: > 0, BeginTime: > 0 } order
            || GoodsModule.GetGoods(order.ItemIndex) is not { } npc
            || order.TimeLeft > FreeSeconds
            || !Board.FindNearBySpace(npc.Location, dropTimes, out var cells)
        )
            return false;
        ulong dishId = 0;
        foreach (var cell in cells)
        {
            dishId = Board.AddSingleGoods(order.Recipe, cell, isPlayAppearAnim: false, DishAppearDelay + (isDirect ? 0 : WindowCloseDelay));
            PlayDropFoodAnimation(order, cell, isDirect);
            PlaySoundById(SoundIdDef.PickOrder);
        }
        if (isDirect)
            AddActivity(dishId, order.Recipe);
        else
            AddActivity(GetActivityPoints(order.Recipe), windowPoint);
        Npcs.CharacterOrderRecv(npc.EntityId);
        GameEvents.Dispatch(EventIdDef.RecvOrder, order);
        GameEvents.Dispatch(EventIdDef.MoveCameraToLookGoods, npc.EntityId);
        // On a crowded board the dish lands where it could not be seen from the islander.
        var (away, from) = (cells[^1], npc.Location);
        if (Math.Max(Math.Abs(away.X - from.X), Math.Abs(away.Y - from.Y)) > SightRadius)
            GameEvents.Dispatch(EventIdDef.MoveCameraLookTiles, away);
        order.UpdateOrders(0, 0, ServerClock.Now + FunctionUtils.GetIntValue(FunctionIdDef.OrderCoolDownTime), 0);
        GameEvents.Dispatch(EventIdDef.OrderStateChanged, order);
        if (GoodsModule.GetGoods(dishId) is { } dish)
            Report(new PARRecvOrder { Details = order, AddFoodItem = GoodsUtils.ExportServerDataFromGoodsEntity(dish) });
        return true;
    }

    public void PlayDropFoodAnimation(OrderDetails details, Cell cell, bool isDirect)
    {
        if (GoodsModule.GetGoods(details.ItemIndex) is not { } npc)
            return;
        int delay = DishFlightDelay + (isDirect ? 0 : WindowCloseDelay);
        GameEvents.Dispatch(EventIdDef.DropGoodsEffect, new DropGoodsContext(delay, npc.Location, [details.Recipe], [cell]));
    }

    /// <summary>Credits a dish to the order festival; the points fly from the item.</summary>
    public void AddActivity(ulong entityId, int goodsId)
    {
        int value = GetActivityPoints(goodsId);
        var effect = new ResourceAddEventContext(ActivityPointsDelay)
        {
            ResourceAddContexts = { new(entityId, [new(ResourceType.Activity, value)]) },
        };
        GetModule<ActivityModule>().AddActivity(ActivityType.Order, value, effect);
    }

    /// <summary>Credits points to the order festival; they fly from a world position in the interface.</summary>
    public void AddActivity(int value, Vector3 position)
    {
        var effect = new UIPlayEffectEventContext(position, ActivityPointsDelay)
        {
            ResourcesContexts = { new(ResourceType.Activity, value) },
        };
        GetModule<ActivityModule>().AddActivity(ActivityType.Order, value, EventIdDef.UIPlayEffect, effect);
    }

    private static int GetActivityPoints(int goodsId) => GoodsUtils.GetGoodsConfig(goodsId)?.Activevalue ?? 0;

    private static void FinishNow(OrderDetails order)
    {
        order.FinishNow();
        PlaySoundById(SoundIdDef.FinishOrder);
        GameEvents.Dispatch(EventIdDef.OrderStateChanged, order);
    }
}
