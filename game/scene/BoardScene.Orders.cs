using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Orders;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Refreshes an islander's view when his order changes, and announces new recipes.</summary>
public abstract partial class BoardScene
{
    [Event(EventIdDef.PlaceOrderSuccess)]
    public Task OnCharacterStatusChanged(IEvent e) => OnDealOrderChanged(e);

    [Event(EventIdDef.OrderStateChanged)]
    public Task OnOrderStateChanged(IEvent e) => OnDealOrderChanged(e);

    [Event(EventIdDef.RecvOrder)]
    public Task OnOrderRecv(IEvent e) => OnDealOrderChanged(e);

    [Event(EventIdDef.RecipeUnLocked)]
    public Task OnRecipeUnLocked(IEvent e) =>
        e.TryGetContext<List<int>>(out var recipeIds)
            ? CreateTopView<RecipeUnLockDialog>(GetDestroyCancellationToken(), recipeIds)
            : Task.CompletedTask;

    private Task OnDealOrderChanged(IEvent e) =>
        e.TryGetContext<OrderDetails>(out var order) && FindView(order.ItemIndex) is HeroGoods islander
            ? islander.Refresh()
            : Task.CompletedTask;
}
