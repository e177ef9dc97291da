/*
 * Checks how the game's store controller handles purchases, receipts and order data, including
 * over a kill and restart. Some tests replace the platform's store with `SlowStore`, which leaves
 * purchases unanswered and can refuse to start; the others use the default one. A game must be
 * running before `Store` is used, since the controller is taken from the current `GameApp`.
 */
using Game;
using Game.IAP;
using Hotfix.Game.Modules;
using Platform;

namespace Tests.Shell.IAP;

public sealed class StoreControllerTests
{
    private const string Product = "lampwick.item01";

    /// <summary>
    /// Looked up at each use, so that after `KillAndRestart` a test talks to the restarted game's
    /// controller.
    /// </summary>
    private static IIAPController Store => GameApp.Instance().GetIAPController();

    [Fact]
    public void It_sells_one_known_product_at_a_time()
    {
        using var game = new WholeGame(new() { Services = services => services with { Store = new SlowStore(starts: true) } });
        game.ExpectError("No product has id");
        Assert.Equal(IAPError.NoProduct, Store.Purchase("nothing", "order"));
        // The elements are evaluated from left to right: "a" is accepted and never answered, so
        // "b" finds it still in progress.
        Assert.Equal([IAPError.None, IAPError.PurchaseProcessing], [Store.Purchase(Product, "a"), Store.Purchase(Product, "b")]);
        Assert.False(Store.IsPurchaseDone());
        // The store's own price text wins over the 99 cents passed in.
        Assert.Equal("1,09 €", game.Module<PayModule>().GetPriceText(payId: 1, cents: 99));
    }

    [Fact]
    public void A_store_that_does_not_start_leaves_the_game_playable()
    {
        using var game = new WholeGame(new() { Level = 4, Services = services => services with { Store = new SlowStore(starts: false) } });
        game.Tap("ResourcesDiamond/PanelAdd");
        game.Tap("RechargeShopPanel/BuyButton");
        game.Tap("MessageDialog/ButtonGreen");
        game.Tap("RechargeShopPanel/ButtonClose");
        // The purchase was tried through the game's windows; they still work, and the diamonds
        // stay at 20.
        Assert.Equal((IAPError.NotInitialized, 20), (Store.ConfirmPendingPurchase(Product), game.Player.Diamond));
    }

    [Theory]
    [InlineData("somebody_1", 1)] // it waits for its owner
    [InlineData("", 0)] // nobody can ever claim it
    public void A_purchase_that_is_not_this_players_gives_him_nothing(string orderId, int pending)
    {
        using var game = new WholeGame();
        Store.Purchase(Product, orderId);
        // Killed right after the purchase, so the checks see what the next start makes of it.
        game.KillAndRestart();
        Assert.Equal((pending, 20), (Store.GetPendingPurchases().Count, game.Player.Diamond));
    }

    [Fact]
    public void Each_purchase_in_a_receipt_is_pending_whatever_the_stores_format()
    {
        var store = new SlowStore(starts: true, receipt: """{"Store":"AppleAppStore","TransactionID":"T1","Payload":"MII="}""");
        using var game = new WholeGame(new() { PressesPlay = false, Services = services => services with { Store = store } });
        // `ReadReceipt` yields T1 and T2, which makes two pending purchases. Both refer to the
        // same product, whose own transaction id is T1, hence T1 twice.
        Assert.Equal(["T1", "T1"], Store.GetPendingPurchases().Select(purchase => purchase.Product.TransactionId));
    }

    [Fact]
    public void The_first_order_of_a_transaction_is_kept_over_a_kill()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        Store.AddPurchaseData("first", "transaction");
        Store.AddPurchaseData("second", "transaction");
        game.KillAndRestart();
        // The call comes first in the tuple, so `orderId` is set by the time it is read.
        Assert.Equal((true, "first"), (Store.TryGetPurchaseData("transaction", out string orderId), orderId));
    }

    /// <summary>Has prices of its own, and never answers a purchase. Its receipt holds two earlier ones.</summary>
    private sealed class SlowStore(bool starts, string receipt = "") : IStore
    {
        public IReadOnlyList<Product> Products { get; } =
        [new(Product, ProductKind.Consumable, "", receipt == "" ? "" : "T1", receipt) { LocalizedPriceString = "1,09 €" }];
        public (int Code, string Text) LastError => (1, "No connection");

        public Task<bool> Start(IEnumerable<(string Id, ProductKind Kind)> products) => Task.FromResult(starts);

        /// <summary>
        /// Nobody completes this task, so a purchase stays in progress as long as the game runs.
        /// </summary>
        public Task<PurchaseAnswer> Purchase(string productId, string accountReference) => new TaskCompletionSource<PurchaseAnswer>().Task;

        public void Confirm(string productId) { }

        /// <summary>
        /// Ignores the text, so the result does not depend on the receipt's format.
        /// </summary>
        public IEnumerable<Receipt> ReadReceipt(string text) => [new(Product, "T1", ""), new(Product, "T2", "")];

        public Task<bool> Restore() => Task.FromResult(true);
    }
}
