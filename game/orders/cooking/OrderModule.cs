using Clientproto;
using Hotfix.Game.UI.Orders;

namespace Hotfix.Game.Modules;

/// <summary>
/// The orders of the main island. This file keeps the slots: it loads and saves them and gives each free one a recipe and an islander.
/// </summary>
public sealed partial class OrderModule : ModuleBase, ISavesState
{
    private const float RefillSeconds = 5;

    private readonly OrderedDictionary<int, OrderDetails> _orders = [];
    private readonly List<IUniversalTrigger> _uts = [];
    private int _currentSelectOrder = -1;
    private int _timer;

    private static NpcModule Npcs => GetModule<NpcModule>();
    private static GoodsModule Board => GetModule<GoodsModule>();

    protected override void OnDeactivate() => UnregisterPopupTriggers();

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded is { FirstLoad: true, Data.SceneId: SceneDef.MainSceneId })
            LoadOrder(loaded.Data.Orders);
    }

    public void Save(SetData state)
    {
        if (state.Scene.SceneId == SceneDef.MainSceneId)
            state.Scene.Orders.Add(_orders.Values.ToDictionary(order => order.Id, order => order.Export()));
    }

    public OrderDetails? GetOrderById(int orderId) => _orders.GetValueOrDefault(orderId);

    public OrderState GetOrderState(int orderId) =>
        GetOrderById(orderId) switch
        {
            null => OrderState.UnKnow,
            { BeginTime: < 1 } => OrderState.NoStart,
            { TimeLeft: > 0 } => OrderState.Making,
            _ => OrderState.Complete,
        };

    public IReadOnlyDictionary<int, OrderDetails> GetAllOrders() => _orders;

    public List<int> GetAllOrderIds() => [.. _orders.Keys];

    public List<int> GetAllPlaceOrderIds() => [.. _orders.Keys.Where(id => _orders[id].IsPlaced)];

    public int GetCurrentOrderNumber() => _orders.Count;

    /// <summary>The order that the window shows: the selected one, else the first; -1 without any.</summary>
    public int GetCurrentCreateOrder() =>
        GetOrderById(_currentSelectOrder) is { Recipe: > 0 }
            ? _currentSelectOrder
            : _orders.Values.FirstOrDefault(order => order.Recipe > 0)?.Id ?? -1;

    public void SetCurrentSelectOrder(int orderId) => _currentSelectOrder = orderId;

    public int GetCurrentSelectOrder() => _currentSelectOrder;

    /// <summary>Whether a slot holds the recipe, in whatever state.</summary>
    public bool IsMaking(int recipeId) => _orders.Values.Any(order => order.Recipe == recipeId);

    /// <summary>Somebody waits for a dish that nobody has begun to cook.</summary>
    public bool HasNewOrder() => _orders.Values.Any(order => order.IsPlaced && GetOrderState(order.Id) == OrderState.NoStart);

    public bool HasCompleteOrder() => _orders.Keys.Any(id => GetOrderState(id) == OrderState.Complete);

    /// <summary>Something cooks, and nothing else could be started.</summary>
    public bool HasMakingOrder() => !_orders.Keys.Any(IsCanCooking) && _orders.Keys.Any(id => GetOrderState(id) == OrderState.Making);

    public bool OrderIsFree(int orderId) => GetOrderById(orderId) is { IsPlaced: false } order && ServerClock.Now >= order.CoolEndTime;

    /// <summary>Gives each free slot an order, as far as there are recipes and free islanders.</summary>
    public void CheckOrdersAndUpdateOrders()
    {
        if (GetModule<UiBlockingModule>().GetLockState(UiBlockType.OrderUi)?.IsUnLocked() != true)
            return;
        foreach (var order in _orders.Values)
        {
            // Nobody could ever collect the order of an islander who has left the board.
            if (order.IsPlaced && GoodsModule.GetGoods(order.ItemIndex) == null)
            {
                order.UpdateOrders(0, 0, 0, 0);
                GameEvents.Dispatch(EventIdDef.OrderStateChanged, order);
            }
            if (OrderIsFree(order.Id) && RandomRecipe() is > 0 and var recipe)
                PlaceOrder(order.Id, recipe);
        }
    }

    public void PlaceOrder(int orderId, int recipe)
    {
        if (GetOrderById(orderId) is not { } order)
        {
            Logger.Error(LogTagDef.View, "The specified order does not exist, could not produce, order ID：{0}", orderId);
            return;
        }
        ulong npc = Npcs.RandomSelectCharacter();
        if (npc == 0 || !OrderIsFree(orderId))
        {
            Logger.Info(LogTagDef.View, npc == 0 ? "已经没有空闲的人物接单，请等待人物冷却，orderId:{0}" : "订单已经在制作了{0}", orderId);
            return;
        }
        order.UpdateOrders(recipe, 0, 0, npc);
        Npcs.SetNpcOrderId(orderId, npc);
        Logger.Info(LogTagDef.View, "下单成功,请知悉，OrderId:{0},NpcId:{1}", orderId, npc);
        PlaySoundById(SoundIdDef.PlaceOrder);
        GameEvents.Dispatch(EventIdDef.PlaceOrderSuccess, order);
        Report(new PAROrderDispatch { Details = order });
    }

    /// <summary>Adds an empty slot; false at the limit.</summary>
    public bool CreateNewOrder()
    {
        if (_orders.Count >= OrderUtils.CalcOrderLimitCount())
            return false;
        AddSlot(_orders.Count + 1);
        Logger.Warning(LogTagDef.View, "新增订单上限,当前订单数量为：{0}", _orders.Count);
        return true;
    }

    /// <summary>Each islander who comes home brings a slot, up to the limit.</summary>
    public void OnMergeCharacter()
    {
        if (CreateNewOrder())
            CheckOrdersAndUpdateOrders();
    }

    /// <summary>Adds the slots that a level in cooking grants. The team's bonuses must already be those of the new level.</summary>
    public void OnCookingLevelUp(int propertyType, int newLevel)
    {
        if (propertyType != NpcPropertyType.Cooking)
            return;
        int slots = OrderUtils.GetAttributeLevelConfig(propertyType, newLevel) is { } row
            ? HeroPropertyCount
                .GetBonuses(row)
                .Where(bonus => bonus.Type == NpcAttributeType.CookingCount)
                .Sum(bonus => bonus.Up / OrderUtils.AttributePerSlot)
            : 0;
        for (int i = 0; i < slots; i++)
            CreateNewOrder();
        CheckOrdersAndUpdateOrders();
    }

    /// <summary>
    /// Registers the triggers that show the new-recipe dialog after a level-up, and that refill the slots when a task is finished, since a
    /// welcome task lets its islander order.
    /// </summary>
    public void RegisterSceneLevelTriggers()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        var notice = new NewRecipeNotice();
        _uts.Add(triggers.AddTrigger(TriggerTypeDef.SceneLevelUp, new UTASceneLevelUp(SceneDef.MainSceneId, 0), notice));
        _uts.Add(
            triggers.AddTrigger(TriggerTypeDef.CookingLevelUp, new UTAHeroAttributePropertyLevelUp(NpcPropertyType.Cooking, 0), notice)
        );
        _uts.Add(triggers.AddTrigger(TriggerTypeDef.FinishMainTask, UniversalTriggerArgs.Empty, _ => CheckOrdersAndUpdateOrders()));
    }

    public void UnregisterPopupTriggers()
    {
        foreach (var trigger in _uts)
            GetModule<UniversalTriggerModule>().RemoveTrigger(trigger);
        _uts.Clear();
    }

    private void LoadOrder(IReadOnlyDictionary<int, Order> orders)
    {
        foreach (var saved in orders.Values)
        {
            Npcs.SetNpcOrderId(saved.Id, saved.ItemIndex);
            var order = GetOrderById(saved.Id) ?? AddSlot(saved.Id);
            long latestRest = ServerClock.Now + FunctionUtils.GetIntValue(FunctionIdDef.OrderCoolDownTime); // unless the clock was set back
            order.UpdateOrders(saved.Recipe, ServerClock.Past(saved.BeginTime), Math.Min(saved.CdEndTime, latestRest), saved.ItemIndex);
            (order.Interval, order.DropLeftTimes) = (saved.Interval, saved.DropLeftTimes);
        }
        if (_orders.Count == 0) // an older save without orders: add a slot for each islander
            for (int i = 0; i < Npcs.NpcCount; i++)
                CreateNewOrder();
        GameEvents.Dispatch(EventIdDef.OrderLoadSuccess);
        CheckOrdersAndUpdateOrders();
        StartTimer();
        UnregisterPopupTriggers();
        RegisterSceneLevelTriggers();
    }

    private OrderDetails AddSlot(int id) => _orders[id] = new(id);

    private void StartTimer()
    {
        RemoveTimer(_timer);
        _timer = LoopCall(RefillSeconds, CheckOrdersAndUpdateOrders);
    }

    private static void Report(PlayerActionRecord record) => GetModule<PlayerActionReportModule>().AddActionRecord(record);
}
