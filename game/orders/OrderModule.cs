/*
 * Answers each order query with a fixed empty result, so callers find no orders, and ignores
 * selection.
 */
namespace Hotfix.Game.Modules;

/// <summary>Nobody orders anything yet.</summary>
public sealed class OrderModule : ModuleBase
{
    public int GetCurrentOrderNumber() => 0;

    public bool HasCompleteOrder() => false;

    public bool HasMakingOrder() => false;

    /// <summary>
    /// Creates a new list per call, so callers share no state through it.
    /// </summary>
    public List<int> GetAllPlaceOrderIds() => [];

    public OrderDetails? GetOrderById(int orderId) => null;

    public OrderState GetOrderState(int orderId) => OrderState.UnKnow;

    public void SetCurrentSelectOrder(int orderId) { }

    public bool CookingComplete(int orderId, bool direct, int dropTimes) => false;
}
