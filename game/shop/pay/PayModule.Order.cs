using Clientproto;

namespace Hotfix.Game.Modules;

public sealed partial class PayModule
{
    /// <summary>The steps of an order, in sequence.</summary>
    public enum OrderState
    {
        Unpaid,
        Paid,
        PaidAndUploaded,
        PaidAndUploadedAndConfirmed,
        Shipped,
        ShippedAndUploaded,
    }

    /// <summary>Makes one step fail, to test the restore. Ignored in release builds.</summary>
    public enum TestCase
    {
        None,
        CreateOrderFailed,
        PaidSucceedButNoRespondFromSDK,
        UploadPaidResultError,
        ConfirmPendingFailed,
        ShipFailed,
        UploadActionRecordsFailed,
    }

    /// <summary>One order. An order recovered from the store gets its shop type and gift id from the server.</summary>
    public sealed class OrderContext
    {
        public int PayId { get; set; }
        public EmShopType ShopType { get; set; }
        public int GiftId { get; set; }
        public string ProductId { get; set; } = "";

        /// <summary>Made by the server; begins with the player's uid and "_".</summary>
        public required string OrderId { get; init; }
        public OrderState State { get; set; }
        public string TransactionID { get; set; } = "";
        public string Receipt { get; set; } = "";
    }
}
