using Hotfix.Game.Modules;

namespace Hotfix.Common.Utils;

/// <summary>Pays and grants any resource: gold and diamonds belong to the player, all others to the island on screen.</summary>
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

    /// <summary>Returns false, and charges nothing, when there is not enough. Nothing is always affordable.</summary>
    public static bool TryPay(ResourceType type, int price) =>
        price <= 0 || (IsMoney(type) ? Player.SubtractionPlayerResources(type, price) : Island.SubtractionResources(type, price));

    /// <summary>Grants at once. With sendEvent, the counter follows after the delay in milliseconds.</summary>
    public static void Add(ResourceType type, int amount, int delay = 0, bool sendEvent = true)
    {
        if (IsMoney(type))
            Player.AddPlayerResources(type, amount, delay, sendEvent);
        else
            Island.AddSceneResources(type, amount, delay, null, sendEvent);
    }

    private static bool IsMoney(ResourceType type) => type is ResourceType.Diamond or ResourceType.Gold;
}
