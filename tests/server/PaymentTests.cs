using Clientproto;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

public class PaymentTests : ServerTest
{
    [Fact]
    public async Task A_paid_order_is_kept_until_it_is_shipped_and_after()
    {
        var order = await OrderAsync();
        Assert.StartsWith(Client.Uid + "_", order.OrderId);
        Assert.Equal(99, order.Pay);

        await RestartAsync();
        for (int report = 0; report < 2; report++)
        {
            var paid = await Client.AskAsync<S2C_PayPayed>(ID.PayPayed, Proof(order.OrderId));
            Assert.Equal(
                new S2C_PayPayed
                {
                    ShopType = 1,
                    GoodsId = 101,
                    IsTest = true,
                },
                paid
            );
        }

        var shipped = new PayedGift
        {
            ShopType = 1,
            GiftId = 101,
            OrderId = order.OrderId,
            Shipped = true,
        };
        foreach (var (uploaded, isShipped) in new (PayedGift?, bool)[] { (null, false), (shipped, true), (null, true) })
        {
            var state = new SetData { Scene = new Scene { SceneId = 1 } };
            state.PayedGifts.Add(uploaded is null ? [] : [uploaded]);
            await UploadAsync(state);

            var login = await Client.LogInAsync();
            Assert.Equal(99, login.TotalPay);
            Assert.Equal((order.OrderId, isShipped), (Assert.Single(login.PayedGifts).OrderId, login.PayedGifts[0].Shipped));
        }
    }

    [Fact]
    public async Task Orders_that_the_server_did_not_make_are_refused()
    {
        var order = await OrderAsync();
        await AssertRefusedAsync(30004, ID.PayPayed, Proof(Client.Uid + "_1"));
        await Client.LogInAsync("another");
        await AssertRefusedAsync(30004, ID.PayPayed, Proof(order.OrderId));
    }

    [Theory]
    [InlineData(EmShopType.Diamond, 999, "pelmor")]
    [InlineData(EmShopType.Gift, 101, "pelmor")]
    [InlineData(EmShopType.Diamond, 101, "googleplay")]
    public async Task Only_offers_of_the_tables_can_be_ordered(EmShopType shop, int giftId, string store) =>
        await AssertRefusedAsync(
            30004,
            ID.PayCreateOrder,
            new C2S_PayBuy
            {
                ShopType = (int)shop,
                GoodsId = giftId,
                Pt = store,
            }
        );

    private Task<S2C_PayBuy> OrderAsync() =>
        Client.AskAsync<S2C_PayBuy>(
            ID.PayCreateOrder,
            new C2S_PayBuy
            {
                ShopType = 1,
                GoodsId = 101,
                Pt = "pelmor",
            }
        );

    private static C2S_PayPayed Proof(string orderId) => new() { Pt = "pelmor", OrderData = orderId + "|transaction|product" };
}
