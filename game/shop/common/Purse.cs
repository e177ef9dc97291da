using Clientproto;
using Hotfix.Game.Modules;

namespace Hotfix.Common.Utils;

/// <summary>
/// Charges and grants resources for the shops, whether the player holds them (gold, diamonds) or the current island (energy, tickets).
/// </summary>
public static class Purse
{
    private static PlayerModule Player => HotfixApp.GetModule<PlayerModule>();
    private static SceneModule Island => HotfixApp.GetModule<SceneModule>();

    public static int Count(ResourceType type) =>
        type switch
        {
            ResourceType.Diamond => Player.Diamond,
            ResourceType.Gold => Player.Gold,
            ResourceType.Power or ResourceType.ActivityPower => Island.CurrentPower,
            ResourceType.TicketLow => Island.CurrentTicketLow,
            ResourceType.TicketMiddle => Island.CurrentTicketMiddle,
            ResourceType.TicketHigh => Island.CurrentTicketHigh,
            _ => 0,
        };

    /// <summary>Charges the price and notes it for an action record. Returns false, and charges nothing, when there is not enough.</summary>
    public static bool TryPay(ResourceType type, int price, ResourceChangeInAction change)
    {
        if (price <= 0)
            return true;
        if (!(IsMoney(type) ? Player.SubtractionPlayerResources(type, price) : Island.SubtractionResources(type, price)))
            return false;
        (change.SubResources[(int)type], change.Resources[(int)type]) = (price, Count(type));
        return true;
    }

    /// <summary>Grants the amount and notes it for an action record. The counter updates after the delay, in milliseconds.</summary>
    public static void Add(ResourceType type, int amount, int delay, ResourceChangeInAction change)
    {
        if (IsMoney(type))
            Player.AddPlayerResources(type, amount, delay, sendEvent: true);
        else
            Island.AddSceneResources(type, amount, delay, null, sendEvent: true);
        (change.AddResources[(int)type], change.Resources[(int)type]) = (amount, Count(type));
    }

    private static bool IsMoney(ResourceType type) => type is ResourceType.Diamond or ResourceType.Gold;
}
