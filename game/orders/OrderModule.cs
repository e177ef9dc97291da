namespace Hotfix.Game.Modules;

/// <summary>Nobody orders anything yet.</summary>
public sealed class OrderModule : ModuleBase
{
    public bool HasCompleteOrder() => false;
    public bool HasMakingOrder() => false;
    public List<int> GetAllPlaceOrderIds() => [];
}
