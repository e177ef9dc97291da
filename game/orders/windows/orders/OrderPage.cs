using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The first tab of the kitchen window: the selected order in detail, and the list of all orders below it.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/OrderPage.prefab")]
public sealed partial class OrderPage : UIItem
{
    private const string Detail = "ImageContext/TopPart/ImageBG",
        Tip = Detail + "/Tip/";

    [GameObject("ImageContext")]
    public SceneObject ImageContext = null!;

    [GameObject("ImageNone")]
    public SceneObject ImageNone = null!;

    [Component("ImageNone/Text")]
    public UIText TextNone = null!;

    [SubView("ImageContext/GridScrollView/Viewport/Content")]
    public UILayoutGroup<OrderItem> OrderContent = null!;

    [Component(Detail)]
    public UIImage ImageBg = null!;

    [Component(Detail + "/ImageHead/ImageHead")]
    public UIImage ImageHead = null!;

    [Component(Detail + "/ImageHead/TextName")]
    public UIText GuestName = null!;

    [Component(Detail + "/TextName")]
    public UIText DishName = null!;

    [Component(Detail + "/TargetGoods/ImageTargetGoods")]
    public UIImage TargetGoods = null!;

    [GameObject(Detail + "/TargetGoods")]
    public SceneObject Effect = null!;

    [GameObject(Detail + "/TargetGoods/ImageComplete")]
    public SceneObject ImageComplete = null!;

    [SubView(Detail + "/MaterialContentStatic/MaterialItem${range}", 1, 3)]
    public List<MaterialItem> MaterialItems = null!;

    /// <summary>Copies of the materials, which fly into the dish.</summary>
    [SubView(Detail + "/MaterialContent/MaterialItem${range}", 1, 3)]
    public List<MaterialItem> MaterialAnimationItems = null!;

    [GameObject(Detail + "/MaterialContent")]
    public SceneObject MaterialContent = null!;

    [SubView(Tip + "RewardContent/Viewport/Content")]
    public UILayoutGroup<FoodRewardItem> RewardContent = null!;

    [GameObject(Tip + "ButtonMake")]
    public SceneObject ButtonMake = null!;

    [GameObject(Tip + "ButtonSpeed")]
    public SceneObject ButtonSpeed = null!;

    [Component(Tip + "ButtonSpeed/TextPay")]
    public UIText TextPay = null!;

    [Component(Tip + "ButtonSpeed/ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component(Tip + "ButtonSpeed/TextOldTime")]
    public UIText TextOldTime = null!;

    [GameObject(Tip + "ButtonFree")]
    public SceneObject ButtonFree = null!;

    [GameObject(Tip + "ImageCountdown")]
    public SceneObject ImageCountdown = null!;

    [Component(Tip + "ImageCountdown/TextTime")]
    public UIText TextTime = null!;

    [GameObject(Tip + "ButtonComplete")]
    public SceneObject ButtonComplete = null!;

    /// <summary>Takes the place of <see cref="ButtonComplete"/> while the video button stands above it.</summary>
    [GameObject(Tip + "ButtonComplete1")]
    public SceneObject ButtonComplete1 = null!;

    [GameObject(Tip + "ButtonCompleteAd")]
    public SceneObject ButtonCompleteAd = null!;

    [SubView(Tip + "ButtonCompleteAd/Image")]
    public VideoIcon ButtonCompleteAdImage = null!;

    private readonly OrderModule _orderModule = GetModule<OrderModule>();
    private OrderDetails? _orderDetails;
    private List<OrderMaterial> _orderMaterials = [];
    private List<int> _completeRewardItems = [],
        _allOrderDetails = [];
    private OrderItem? _selectedCell;
    private GameTimer? _timer;

    /// <summary>
    /// True while the materials fly into the dish or the dish is being collected. Events and buttons are ignored meanwhile.
    /// </summary>
    private bool _isFlying;

    private PriceTag Price => field ??= new(TextPay, ImageIcon, LoadAsset<Sprite>);

    [Event(EventIdDef.PlaceOrderSuccess)]
    public Task PlaceOrderSuccess(IEvent e) => OrderStateChanged(e);

    /// <summary>A new level may raise what a dish takes, and the end of a festival takes the stars away.</summary>
    [Event(EventIdDef.OrderStateChanged)]
    [Event(EventIdDef.SceneLevelChange)]
    [Event(EventIdDef.ActivityRefresh)]
    public Task OrderStateChanged(IEvent e) => _isFlying ? Task.CompletedTask : Refresh();

    protected override Task<bool> OnOpen(object? context)
    {
        RewardContent.SetItemEnabledAction(OnRewardItemEnabled);
        OrderContent.SetItemEnabledAction(OnOrderItemEnabled);
        if (_orderModule.GetCurrentSelectOrder() == -1)
            _orderModule.SetCurrentSelectOrder(MostUrgentOrder());
        return base.OnOpen(context);
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        DoResetMakeAnimation();
        SetData();
        _timer?.Cancel();
        ImageContext.Active = _orderDetails != null;
        ImageNone.Active = _orderDetails == null;
        var islanders = GetModule<NpcModule>();
        TextNone.SetLocalizeId(
            islanders.NpcCount == 0 ? "ID_UI_NO_GUESTS"
            : islanders.AnyTakesOrders ? "ID_UI_ORDERS_DONE"
            : "ID_UI_NO_ORDERS"
        );
        if (_orderDetails is { } order)
        {
            UpdateView(order);
            StartTimer(order);
            await UpdateMaterial(order);
        }
        return await base.OnRefresh(context);
    }

    protected override bool OnClose()
    {
        _orderModule.SetCurrentSelectOrder(-1);
        _timer?.Cancel();
        return base.OnClose();
    }

    /// <summary>A finished dish comes first, then one that can be made, as the tick and the red dot of the home button say.</summary>
    private int MostUrgentOrder() =>
        _orderModule
            .GetAllPlaceOrderIds()
            .OrderByDescending(id => _orderModule.GetOrderState(id) == OrderState.Complete)
            .ThenByDescending(_orderModule.IsCanCooking)
            .FirstOrDefault(-1);

    private void SetData()
    {
        int orderId = _orderModule.GetCurrentCreateOrder();
        _orderModule.SetCurrentSelectOrder(orderId);
        _isFlying = false;
        _orderDetails = _orderModule.GetOrderById(orderId);
        _orderMaterials = _orderModule.ParseOrderMaterial(orderId) ?? [];
        _completeRewardItems = _orderModule.GetRecipeRewardItemsByOrderId(orderId);
        _allOrderDetails = _orderModule.GetAllPlaceOrderIds();
    }

    private void UpdateView(OrderDetails order)
    {
        bool isFestival = GetModule<ActivityModule>().HasValidActivity(ActivityType.Order);
        ImageBg.Sprite = LoadAsset<Sprite>(TheOrderPanel.TextureDir + (isFestival ? "OrderLabel2.png" : "OrderLabel.png"));
        TargetGoods.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(order.Recipe));
        DishName.Value = GoodsUtils.GetGoodsName(order.Recipe);
        if (GoodsModule.GetGoods(order.ItemIndex) is { GoodsId: var guest } && NpcUtils.GetNpcDrawPath(guest) is { Length: > 0 } head)
            (ImageHead.Sprite, GuestName.Value) = (LoadAsset<Sprite>(head), GoodsUtils.GetGoodsName(guest));
        RewardContent.ItemCount = _completeRewardItems.Count;
        RewardContent.ForceRebuildItems(false);
        OrderContent.ItemCount = _allOrderDetails.Count;
        OrderContent.ForceRebuildItems(true); // the next tap may collect one of these orders within the same frame

        int usualTime = order.GetIntervalByConfig();
        TextOldTime.Value = TimeFormatUtils.TimeStampFormat(usualTime);
        TextOldTime.Object.Active =
            usualTime >= NpcPropertyDef.AttributeMinSecond
            && GetModule<HeroModule>().GetAttributeCount(NpcAttributeType.Cooking) is { AttributeUp: > 0 };
    }

    /// <summary>A recipe with more materials than slots shows the first ones.</summary>
    private async Task UpdateMaterial(OrderDetails order)
    {
        bool isUsed = _orderModule.GetOrderState(order.Id) != OrderState.NoStart;
        foreach (var (index, slot) in MaterialItems.Index().Concat(MaterialAnimationItems.Index()))
        {
            slot.SetActive(index < _orderMaterials.Count);
            slot.SetIconGray(isUsed);
            await slot.Refresh(_orderMaterials.ElementAtOrDefault(index));
        }
    }

    private Task OnRewardItemEnabled(FoodRewardItem icon, int index) => icon.Open(_completeRewardItems[index]);

    private Task OnOrderItemEnabled(OrderItem cell, int index)
    {
        if (_allOrderDetails[index] == _orderDetails?.Id)
            _selectedCell = cell;
        cell.SetOrderItemsClickCallBack(ClickCallBack);
        // A quick tap may have collected the order since the list was made. The page then refreshes in a moment.
        bool isThere = _orderModule.GetOrderById(_allOrderDetails[index]) is { Recipe: > 0 };
        return isThere ? cell.Open(_allOrderDetails[index]) : Task.CompletedTask;
    }

    private Task ClickCallBack(int orderId)
    {
        _orderModule.SetCurrentSelectOrder(orderId);
        return Refresh();
    }

    private void StartTimer(OrderDetails order)
    {
        UpdateButtonState(order);
        if (_orderModule.GetOrderState(order.Id) == OrderState.Making)
            _timer = AttachTimer(1, () => UpdateTimer(order), isLooped: true);
    }

    private void UpdateTimer(OrderDetails order)
    {
        if (order.TimeLeft > 0)
            UpdateButtonState(order);
        else if (!_isFlying)
            Refresh().Forget();
    }

    private void UpdateButtonState(OrderDetails order)
    {
        var state = _orderModule.GetOrderState(order.Id);
        var (isMaking, isComplete) = (state == OrderState.Making, state == OrderState.Complete);
        ButtonMake.Active = state == OrderState.NoStart;
        ImageCountdown.Active = isMaking;
        ButtonFree.Active = isMaking && order.TimeLeft <= OrderModule.FreeSeconds;
        ButtonSpeed.Active = isMaking && !ButtonFree.Active;
        ButtonComplete.Active = isComplete && !OrderModule.OffersDoubleDish;
        ButtonComplete1.Active = ButtonCompleteAd.Active = isComplete && OrderModule.OffersDoubleDish;
        ImageComplete.Active = isComplete;
        if (!isMaking)
            return;
        TextTime.Value = TimeFormatUtils.TimeStampFormat(order.TimeLeft);
        Price.Show(TimePrice.Of(order.TimeLeft));
    }
}
