namespace Hotfix.Game.Modules;

/// <summary>Nobody orders anything yet.</summary>
public sealed class OrderModule : ModuleBase
{
    public int GetCurrentOrderNumber() => 0;
    public bool HasCompleteOrder() => false;
    public bool HasMakingOrder() => false;
    public List<int> GetAllPlaceOrderIds() => [];
}
