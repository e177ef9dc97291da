using Clientproto;
using GameEngine;
using PayResult = (Hotfix.Common.Constant.PayErrorDef Error, string Message);

namespace Hotfix.Game.Modules;

/// <summary>
/// Interrupted orders: the login collects them from the store and the server. Each scene entry tries to finish them, and from then on each
/// minute does.
/// </summary>
public sealed partial class PayModule
{
    private const string NoStoreRecord = "FROM_GAME_SERVER_BUT_NO_IAP_RECORD";
    private const float RetrySeconds = 60;

    private int _retryTimer;

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (!e.TryGetContext<S2C_Login>(out var login))
            return;
        _paidGifts = [.. login.PayedGifts.Select(gift => gift.Clone())];
        _localOrders.Clear(); // they may be another player's
        Reconcile(login.Uid).Forget();
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        RemoveTimer(_retryTimer);
        _retryTimer = LoopCall(RetrySeconds, RetryUnseen);
        DelayCall(0, RestorePurchasedProducts); // the journey ends with this event, but perhaps not before this call
    }

    /// <summary>Not while a window is open, which might go on selling what has just been delivered.</summary>
    private void RetryUnseen()
    {
        if (UTHNonOverlayableCtrl.CanOpen())
            RestorePurchasedProducts();
    }

    public void RestorePurchasedProducts()
    {
        if (!_purchasing)
            RestoreOrders().Forget();
    }

    /// <summary>For developers: drops all orders and confirms the store's pending purchases without granting anything.</summary>
    public void ClearLocalOrders()
    {
        foreach (var purchase in Store.GetPendingPurchases())
            Store.ConfirmPendingPurchase(purchase.Product.Id);
        _localOrders.Clear();
    }

    private async Task Reconcile(string uid)
    {
        Store.Log("RestoreTransaction");
        if (Store.IsInitialized())
        {
            Store.Restore();
            await Wait.Until(Store.IsRestoreDone, GetDestroyToken());
        }
        else
            Store.LogWarning("Restore canceled, IAP Controller has not initialized.");

        Store.Log("CombineIAPAndRemoteOrders");
        var purchases = Store.GetPendingPurchases().ConvertAll(purchase => PendingPurchase.Read(purchase, uid));
        if (IsDebugBuild)
            Store.Log($"Pending Purchases: Count: {purchases.Count}, {string.Join('\n', purchases)}");
        purchases.ForEach(AddOrderFromStore);
        _paidGifts.FindAll(gift => !gift.Shipped).ForEach(AddOrderFromServer);
    }

    private void AddOrderFromStore(PendingPurchase purchase)
    {
        var (product, orderId) = (purchase.Product, purchase.OrderId);
        if (orderId.Length == 0)
        {
            Store.Log($"Acknowledged order found, productId: {product.Id}, but not server orderId: {orderId}, force confirm pending.");
            Store.ConfirmPendingPurchase(product.Id);
        }
        else if (!purchase.IsOwn)
            Store.LogWarning($"Detect paid order from IAP but not current users, skip: {orderId}");
        else if (_paidGifts.Exists(gift => gift.OrderId == orderId && gift.Shipped))
        {
            Store.Log($"Acknowledged order found, productId: {product.Id}, orderId: {orderId}, confirm pending again.");
            Store.ConfirmPendingPurchase(product.Id);
        }
        else
            _localOrders[orderId] = new()
            {
                OrderId = orderId,
                ProductId = product.Id,
                TransactionID = product.TransactionId,
                Receipt = product.Receipt,
                State = purchase.IsConfirmed ? OrderState.PaidAndUploadedAndConfirmed : OrderState.Paid,
            };
    }

    private void AddOrderFromServer(PayedGift gift)
    {
        if (!_localOrders.TryGetValue(gift.OrderId, out var order))
            _localOrders[gift.OrderId] = order = new()
            {
                OrderId = gift.OrderId,
                TransactionID = NoStoreRecord,
                Receipt = NoStoreRecord,
                State = OrderState.PaidAndUploadedAndConfirmed,
            };
        (order.ShopType, order.GiftId) = ((EmShopType)gift.ShopType, gift.GiftId);
    }

    private async Task RestoreOrders()
    {
        var orders = _localOrders.Values.Where(order => order.State == OrderState.Paid || CanShipHere(order)).ToList();
        if (IsDebugBuild && orders.Count > 0)
            Store.Log(
                "Local Orders: " + string.Concat(orders.Select(o => $"\nOrder {o.OrderId}, {o.ProductId}, {o.GiftId} State:{o.State}"))
            );
        foreach (var order in orders)
        {
            var (error, message) = await RunExclusive(() => RestoreOrder(order));
            if (error == PayErrorDef.None)
                continue;
            Store.Log($"Restore purchase failed, orderId: {order.OrderId}");
            Store.Log($"Order restore failed: {order.OrderId}, msg: {message}");
        }
    }

    private async Task<PayResult> RestoreOrder(OrderContext order)
    {
        Store.Log($"Restoring purchase, orderId: {order.OrderId}");
        var result = order.State == OrderState.Paid ? await UploadPaidOrder(order, isWaitingShown: false) : _success;
        if (order.State == OrderState.PaidAndUploaded)
            result = ConfirmPendingPurchase(order);
        // Only now is the gift of an order from the store known, and with it its island.
        if (result.Error == PayErrorDef.None && CanShipHere(order))
            result = await ShipAndUpload(order, ShippingExtraData.Default);
        if (order.State == OrderState.ShippedAndUploaded)
            Store.Log($"Restore purchase succeed, orderId: {order.OrderId}");
        return result;
    }

    /// <summary>Not during a journey: what the island that the player leaves gets then is not uploaded.</summary>
    private static bool CanShipHere(OrderContext order) =>
        !GetModule<SceneSwitchModule>().IsTravelling
        && order.State is OrderState.PaidAndUploaded or OrderState.PaidAndUploadedAndConfirmed
        && PayUtils.CanOrderProcessInScene(order.ShopType, order.GiftId, GetModule<SceneModule>().CurrentSceneId);
}
