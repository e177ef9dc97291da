using GameEngine;
using Platform;

namespace Tests.Platform;

public sealed class StoreTests : IDisposable
{
    private readonly Headless _world = Headless.Create();
    private readonly SetChoice _choice = new();

    public void Dispose() => _world.Dispose();

    private Store Open(IPlayerChoice? choice = null)
    {
        var store = new Store(choice ?? _choice, new(_world.Services.UserFolder, "purchases"));
        Assert.True(store.Start([("diamonds", ProductKind.Consumable), ("worker", ProductKind.Consumable)]).Result);
        return store;
    }

    [Fact]
    public async Task What_was_paid_is_offered_again_until_it_is_confirmed()
    {
        var bought = (await Open().Purchase("diamonds", "100_7")).Bought!;
        var receipt = Receipt.Read(bought.Receipt);
        Assert.Equal(("diamonds", bought.TransactionId, "100_7"), (receipt.ProductId, receipt.TransactionId, receipt.AccountReference));

        var restarted = Open();
        Assert.Equal([bought], restarted.Products.Where(product => product.IsPending));
        Assert.Equal(PurchaseFailure.ExistingPurchasePending, (await restarted.Purchase("diamonds", "100_8")).Failure);
        await restarted.Purchase("worker", "100_9");
        restarted.Confirm("diamonds");
        Assert.Equal(["worker"], Open().Products.Where(product => product.IsPending).Select(product => product.Id));
    }

    [Theory]
    [InlineData("diamonds", PurchaseChoice.Cancel, PurchaseFailure.UserCancelled)]
    [InlineData("diamonds", PurchaseChoice.Fail, PurchaseFailure.PaymentDeclined)]
    [InlineData("castle", PurchaseChoice.Confirm, PurchaseFailure.ProductUnavailable)]
    public async Task A_refusal_names_its_reason_and_leaves_nothing_behind(string product, PurchaseChoice choice, PurchaseFailure reason)
    {
        _choice.Purchase = choice;
        var store = Open();
        Assert.Equal(new PurchaseAnswer(null, reason), await store.Purchase(product, "100_7"));
        Assert.Equal((int)reason, store.LastError.Code);
        Assert.DoesNotContain(Open().Products, candidate => candidate.IsPending);
    }

    [Fact]
    public async Task A_purchase_that_cannot_be_kept_did_not_happen()
    {
        var store = Open();
        Directory.CreateDirectory(Path.Combine(_world.Services.UserFolder, "purchases.protected"));
        Assert.Equal(new PurchaseAnswer(null, PurchaseFailure.Unknown), await store.Purchase("diamonds", "100_7"));
        Assert.DoesNotContain(store.Products, product => product.IsPending);
    }

    [Fact]
    public async Task A_broken_question_is_an_answer()
    {
        Assert.Equal(PurchaseFailure.Unknown, (await Open(new BrokenChoice()).Purchase("diamonds", "100_7")).Failure);
    }

    private sealed class BrokenChoice : IPlayerChoice
    {
        public Task<PurchaseChoice> Buy(Product product) => Task.FromCanceled<PurchaseChoice>(new(true));

        public Task<VideoChoice> Watch() => throw new NotSupportedException();
    }
}
