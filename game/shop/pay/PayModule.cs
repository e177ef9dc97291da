using System.Globalization;
using Clientproto;
using Game.IAP;
using GameEngine;
using Platform;
using PayResult = (Hotfix.Common.Constant.PayErrorDef Error, string Message);

namespace Hotfix.Game.Modules;

/// <summary>
/// Everything that is sold for real money goes through <see cref="Purchase"/>: order, payment, report, confirmation, shipping, upload. An order
/// that stops on the way is finished later. It ships once, because its goods and its mark "shipped" go to the server in the same upload.
/// </summary>
public sealed partial class PayModule : ModuleBase, ISavesState
{
    private static readonly PayResult _success = (PayErrorDef.None, "");

    private readonly OrderedDictionary<string, OrderContext> _localOrders = [];
    private readonly Dictionary<EmShopType, PaidOrderShippingProcessor> _shippingProcessors = [];
    private List<PayedGift> _paidGifts = [];
    private TestCase _testCase;

    /// <summary>A purchase or restore is running; only one runs at a time.</summary>
    private bool _purchasing;

    public bool IsPurchasing => _purchasing;

    /// <summary>The order whose store dialog is open.</summary>
    public OrderContext? OrderInStore { get; private set; }

    private static IIAPController Store => GameApp.Instance().GetIAPController();
    private static IUIManager Screen => HotfixApp.Instance().GetUIManager();
    private static bool IsDebugBuild => GameApp.Instance().GetGameConfig().release < 1;

    /// <summary>Returns true when the goods are granted and uploaded. On failure it shows the message box itself.</summary>
    public async Task<bool> Purchase(EmShopType shopType, int giftId, ShippingExtraData extraData)
    {
        var (error, message) = await RunExclusive(() => PurchaseInternal(shopType, giftId, extraData));
        if (error != PayErrorDef.None)
            await ShowMessageBox(message);
        return error == PayErrorDef.None;
    }

    /// <summary>Null when the store does not sell it, or has not started.</summary>
    public Product? GetProductInfo(int payId)
    {
        string productId = PayUtils.GetProductId(payId);
        return Store.GetAllProducts().FirstOrDefault(product => product.Id == productId);
    }

    /// <summary>The store's price or, when it names none, that of the tables.</summary>
    public string GetPriceText(int payId, int cents, string format = "$ {0:N2}") =>
        GetProductInfo(payId) is { LocalizedPriceString: { Length: > 0 } price }
            ? price
            : string.Format(CultureInfo.CurrentCulture, format, cents / 100m);

    public IReadOnlyList<PayedGift> GetPaidGift() => _paidGifts;

    public TestCase GetTestCase() => _testCase;

    public void SetTestCase(TestCase testCase) => _testCase = IsDebugBuild ? testCase : TestCase.None;

    /// <summary>Whether purchases go to the test store, which takes no money.</summary>
    public bool IsEditorMode() => PayUtils.GetPayPlatformId() == PlatformIdDef.Internal;

    public void Save(SetData state) => state.PayedGifts.AddRange(_paidGifts.Select(gift => gift.Clone()));

    protected override void OnActivate()
    {
        foreach (var type in PayDef.ShippingProcessors)
            if (Activator.CreateInstance(type) is PaidOrderShippingProcessor processor)
            {
                processor.Create(GetDestroyToken());
                _shippingProcessors[processor.GetShopType()] = processor;
            }
            else
                Store.LogError($"Create PaidOrderShippingProcessor instance failed, type: {type.FullName}");
    }

    protected override void OnDeactivate()
    {
        foreach (var processor in _shippingProcessors.Values)
            processor.Destroy();
        _shippingProcessors.Clear();
    }

    /// <summary>Runs a purchase or a restore unless another one is running. Exceptions other than cancellation become an error result.</summary>
    private async Task<PayResult> RunExclusive(Func<Task<PayResult>> flow)
    {
        if (_purchasing)
            return Fail(PayErrorDef.PurchaseProcessing, "Cannot create another order before previous finished.");
        _purchasing = true;
        try
        {
            return await flow();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            return Fail(PayErrorDef.Unknown, $"Exception occurred during purchase: {error}");
        }
        finally
        {
            _purchasing = false;
        }
    }

    private async Task<PayResult> PurchaseInternal(EmShopType shopType, int giftId, ShippingExtraData extraData)
    {
        var (screen, sync) = (Screen, GetModule<PlayerSyncModule>());
        screen.ShowWaitingPanel();
        try
        {
            await HotfixApp
                .Instance()
                .GetNetworkManager()
                .WaitForCommunicationComplete(GetDestroyToken(), ServiceType.HttpPost, ServerType.Game);
            sync.PauseUpload(this);
            if (await RequestCreateOrder(shopType, giftId) is not { } order)
                return PayUtils.GetErrorTuple(PayErrorDef.CreateOrderFailed);
            _localOrders[order.OrderId] = order;
            sync.ResumeUpload(this); // the player may take his time in the store, or close the window there
            var result = await PayOrder(order);
            sync.PauseUpload(this);
            if (result.Error == PayErrorDef.None)
                result = await UploadPaidOrder(order, isWaitingShown: true);
            if (result.Error == PayErrorDef.None)
                result = ConfirmPendingPurchase(order);
            if (result.Error != PayErrorDef.None || order.ShopType == EmShopType.Worker && !CanShipHere(order))
                return result; // a worker whose island has closed meanwhile comes to the main one later
            return await ShipAndUpload(order, extraData);
        }
        finally
        {
            sync.ResumeUpload(this);
            screen.HideWaitingPanel();
        }
    }

    /// <summary>Null when the server did not create the order.</summary>
    private async Task<OrderContext?> RequestCreateOrder(EmShopType shopType, int giftId)
    {
        if (Simulates(TestCase.CreateOrderFailed, "Simulate create order failed.."))
            return null;
        var request = new C2S_PayBuy { ShopType = (int)shopType, GoodsId = giftId };
        PayUtils.FulfillPayContext(request);
        var response = await SendHttpRequest<C2S_PayBuy, S2C_PayBuy>(ID.PayCreateOrder, request);
        if (!response.NetworkOk)
            Store.LogWarning($"Create order failed, network error: {request}");
        else if (response.RespRet != 0)
            Store.LogError($"Create order failed: {response.RespRet}, {request}");
        else if (response.Data is not S2C_PayBuy reply)
            Store.LogError("Cast data to 'S2C_PayBuy' failed.");
        else if (reply.OrderId.Length == 0)
            Store.Log("OrderId from server response is empty.");
        else
        {
            Store.Log($"Create order succeed, orderId: {reply.OrderId}");
            return new()
            {
                OrderId = reply.OrderId,
                ShopType = shopType,
                GiftId = giftId,
                PayId = PayUtils.GetPayId(request),
                ProductId = PayUtils.GetProductId(request),
            };
        }
        return null;
    }

    private async Task<PayResult> PayOrder(OrderContext order)
    {
        if (!GameTables.Reader.TryGetRecord<XlsxConvert.Auto.PayConf.PayConf_Pay_Record>("PayId", order.PayId, out _))
            return PayUtils.GetErrorTuple(PayErrorDef.PayConfigNotFound);
        if (PayUtils.ValidatePlatform(PayUtils.GetPayPlatformId()) is (false, var complaint))
            return Fail(PayErrorDef.PayPlatformSettingError, complaint);
        OrderInStore = order;
        var refusal = Store.Purchase(order.ProductId, order.OrderId);
        if (refusal == IAPError.None)
            await Wait.Until(Store.IsPurchaseDone, GetDestroyToken());
        OrderInStore = null;
        if (refusal != IAPError.None)
            return PayUtils.GetErrorTuple(refusal, PurchaseFailure.Unknown);

        var bought = Store.GetLastPurchaseResult()!;
        if (!bought.Completed)
        {
            Store.LogWarning($"Purchase failed, error: {bought.FailureReason}");
            return PayUtils.GetErrorTuple(bought.FailureError, bought.FailureReason);
        }
        Store.AddPurchaseData(order.OrderId, bought.TransactionID);
        if (Simulates(TestCase.PaidSucceedButNoRespondFromSDK, "Simulate not respond from sdk after paid.."))
            return (PayErrorDef.Unknown, "Simulate not respond from sdk after paid");
        (order.State, order.TransactionID, order.Receipt) = (OrderState.Paid, bought.TransactionID, bought.Receipt);
        Store.Log(
            $"Purchase succeed, orderId: {order.OrderId}, transactionId: {order.TransactionID}, receipt: {IAPReceipt.Redact(order.Receipt)}"
        );
        return _success;
    }

    /// <summary>Reports the payment. The server's reply decides which shop type and gift the order is for.</summary>
    private async Task<PayResult> UploadPaidOrder(OrderContext order, bool isWaitingShown)
    {
        var response = await ReportUntilAnswered(order, isWaitingShown);
        if (response.RespRet != 0)
            return Fail(PayErrorDef.UploadOrderPaidFailed, $"Upload paid order failed, data: {order.OrderId}");
        if (response.Data is not S2C_PayPayed reply)
            return Fail(PayErrorDef.ServerDataError, $"RespondData != S2C_PayPayed, orderId: {order.OrderId}");

        (order.ShopType, order.GiftId) = ((EmShopType)reply.ShopType, reply.GoodsId);
        order.PayId = PayUtils.GetPayId(order.ShopType, order.GiftId);
        order.ProductId = PayUtils.GetProductId(order.PayId);
        if (!_paidGifts.Exists(gift => gift.OrderId == order.OrderId)) // else the login has counted it already
            GameEvents.Dispatch(EventIdDef.Purchase, order);
        if (!reply.IsTest)
            GetModule<EventLogModule>().LogPurchase(order.PayId, order.OrderId, order.TransactionID, order.ProductId);
        order.State = OrderState.PaidAndUploaded;
        Store.RemovePurchaseData(order.TransactionID);
        Store.Log($"Upload paid order succeed, orderId: {order.OrderId}, transactionId: {order.TransactionID}");
        return _success;
    }

    /// <summary>The player has already paid, so the report is retried until the server answers.</summary>
    private async Task<Response> ReportUntilAnswered(OrderContext order, bool isWaitingShown)
    {
        var report = new C2S_PayPayed { Pt = PayUtils.GetPayPlatformId(), AppId = GameApp.Instance().GetGameConfig().appId };
        PayUtils.FulfillOrderData(report, order, report.Pt);
        while (true)
        {
            var response = await SendHttpRequest<C2S_PayPayed, S2C_PayPayed>(ID.PayPayed, report);
            if (!Simulates(TestCase.UploadPaidResultError, "Simulate upload paid result failed..") && response.NetworkOk)
                return response;
            GetDestroyToken().ThrowIfCancellationRequested();
            Store.LogWarning($"Upload paid order failed, network error, data: {order.OrderId}");
            if (isWaitingShown)
                Screen.HideWaitingPanel();
            await ShowMessageBox(LocalizationUtils.GetLocalizedText("ID_PURCHASE_NETWORK_ERROR"));
            if (isWaitingShown)
                Screen.ShowWaitingPanel();
            await Wait.Milliseconds(1000, GetDestroyToken());
        }
    }

    private PayResult ConfirmPendingPurchase(OrderContext order)
    {
        if (Simulates(TestCase.ConfirmPendingFailed, "Simulate confirm pending purchase failed.."))
            return (PayErrorDef.Unknown, "Simulate confirm pending purchase failure");
        if (Store.ConfirmPendingPurchase(order.ProductId) is not IAPError.None and var refusal)
            return PayUtils.GetErrorTuple(refusal, PurchaseFailure.Unknown);
        order.State = OrderState.PaidAndUploadedAndConfirmed;
        Store.Log(
            $"Confirm pending purchase succeed, orderId: {order.OrderId}, transactionId: {order.TransactionID}, productId: {order.ProductId}"
        );
        return _success;
    }

    private async Task<PayResult> ShipAndUpload(OrderContext order, ShippingExtraData extraData) =>
        ShipOrder(order, extraData) is { } record
            ? await UploadActionRecordsImmediately(order, record)
            : PayUtils.GetErrorTuple(PayErrorDef.ShipFailed);

    /// <summary>The record of what was granted; null when nothing was.</summary>
    private PARPayOrderBase? ShipOrder(OrderContext order, ShippingExtraData extraData)
    {
        if (Simulates(TestCase.ShipFailed, "Simulate ship failed.."))
            return null;
        string what = $"orderId: {order.OrderId}, shopType: {order.ShopType}, giftId: {order.GiftId}";
        try
        {
            if (!_shippingProcessors.TryGetValue(order.ShopType, out var processor))
                Store.LogError($"Ship failed, no processor registered, shopType: {order.ShopType}");
            else if (!processor.Process(order.GiftId, extraData, out var record))
                Store.LogError($"Ship order failed, {what}");
            else
            {
                (record.OrderId, order.State) = (order.OrderId, OrderState.Shipped);
                Store.Log($"Ship order succeed, {what}");
                return record;
            }
        }
        catch (Exception error)
        {
            Store.LogError($"Exception occurred during shipping: {error}");
        }
        return null;
    }

    /// <summary>When this upload fails, the next periodic one carries both the goods and the mark.</summary>
    private async Task<PayResult> UploadActionRecordsImmediately(OrderContext order, PARPayOrderBase record)
    {
        var paid = _paidGifts.Find(gift => gift.OrderId == order.OrderId);
        if (paid == null)
            _paidGifts.Add(
                paid = new()
                {
                    ShopType = (int)order.ShopType,
                    GiftId = order.GiftId,
                    OrderId = order.OrderId,
                }
            );
        paid.Shipped = true;
        GetModule<PlayerActionReportModule>().AddActionRecord(record);
        if (Simulates(TestCase.UploadActionRecordsFailed, "Simulate upload action records failed.."))
            return PayUtils.GetErrorTuple(PayErrorDef.UploadOrderShippedFailed);
        if (!await GetModule<PlayerSyncModule>().SyncImmediately())
            return Fail(PayErrorDef.UploadOrderShippedFailed, $"Upload action records failed, orderId: {order.OrderId}");
        order.State = OrderState.ShippedAndUploaded;
        Store.Log($"Upload action records succeed, orderId: {order.OrderId}");
        return _success;
    }

    private bool Simulates(TestCase testCase, string logLine)
    {
        if (_testCase == testCase)
            Store.Log(logLine);
        return _testCase == testCase;
    }

    private static PayResult Fail(PayErrorDef error, string logLine)
    {
        Store.LogError(logLine);
        return PayUtils.GetErrorTuple(error);
    }
}
