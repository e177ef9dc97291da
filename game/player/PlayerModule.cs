/*
 * Holds gold and diamonds as properties of a PlayerEntity that is created on activation. Entering
 * the game adds the saved amounts and loads the video data, and Save writes both back into the
 * upload state. Gains and payments store the new total first and announce it by event afterwards.
 * Other parts of the class keep the account and video data on the same entity or in their own
 * fields.
 */
using Clientproto;
using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>
/// The player's account-wide state: gold, diamonds, name and videos. The state of each island is in <see cref="SceneModule"/>.
/// </summary>
public sealed partial class PlayerModule : ModuleBase, ISavesState
{
    public PlayerEntity? PlayerEntity { get; private set; }

    public string UID => PlayerEntity?.GetStringProperty(PlayerPropertyType.UID) ?? "";
    public int Gold => GetInt(PlayerPropertyType.Gold);
    public int Diamond => GetInt(PlayerPropertyType.Diamond);

    protected override void OnActivate() => PlayerEntity = HotfixApp.Instance().GetEntityManager().CreateEntity<PlayerEntity>();

    [Event(EventIdDef.EnterGame)]
    public void OnEnterGame(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var entry))
            return;
        var saved = entry.Data;
        // The saved amounts take the same path as any gain, so listeners receive a gain event for
        // them too.
        AddPlayerResources(saved.Gold, saved.Diamond);
        LoadAds(saved);
        HotfixApp.Instance().GetSdkManager().GetAntiAddiction().EnterGame();
    }

    [Event(EventIdDef.UserLogout)]
    public void OnUserLogout(IEvent e) => HotfixApp.Instance().GetSdkManager().GetAntiAddiction().LeaveGame();

    /// <summary>
    /// Needs state.Scene to be filled already, because SaveAds reads its scene id and writes the
    /// island's video count there.
    /// </summary>
    public void Save(SetData state)
    {
        (state.Gold, state.Diamond) = (Gold, Diamond);
        SaveAds(state);
    }

    /// <summary>Adds the amounts that are above 0, gold first.</summary>
    public void AddPlayerResources(int gold, int diamond)
    {
        if (gold > 0)
            AddPlayerResources(ResourceType.Gold, gold, 0, sendEvent: true);
        if (diamond > 0)
            AddPlayerResources(ResourceType.Diamond, diamond, 0, sendEvent: true);
    }

    /// <summary>Adds gold or diamonds at once. With sendEvent, the event follows after the delay in milliseconds.</summary>
    public void AddPlayerResources(ResourceType resourceType, int resourceCount, int delayTime, bool sendEvent)
    {
        // A type that GetProperty does not know is ignored without an event.
        if (resourceCount == 0 || GetProperty(resourceType) is not { } property)
            return;
        int sum = MathUtils.Plus(GetInt(property), resourceCount);
        PlayerEntity!.SetIntProperty(property, sum);
        // The total is stored before this call, so a delay holds back only the event. With 100
        // gold and a gain of 30, Gold reads 130 at once and the event carries 130 and 30. The
        // token ties the wait to this module.
        if (sendEvent)
            ResourceEvents.DispatchGain(resourceType, sum, resourceCount, delayTime, GetDestroyToken()).Forget();
    }

    /// <summary>Returns false and takes nothing when the player has too little.</summary>
    public bool SubtractionPlayerResources(ResourceType resourceType, int resourceCount)
    {
        // Having exactly the price is enough: 50 gold pays 50 and leaves 0, while a price of 51 is
        // refused.
        if (GetProperty(resourceType) is not { } property || GetInt(property) < resourceCount)
            return false;
        int rest = MathUtils.Minus(GetInt(property), resourceCount);
        PlayerEntity!.SetIntProperty(property, rest);
        // Sent after the property is set, so a listener that reads the total sees the reduced one.
        GameEvents.Dispatch(EventIdDef.ResourcesSubRefresh, new ResourceConsumedEventContext(resourceType, rest, resourceCount));
        return true;
    }

    /// <summary>
    /// Null marks a resource that this module does not hold; adding then does nothing and paying
    /// fails.
    /// </summary>
    private static int? GetProperty(ResourceType type) =>
        type switch
        {
            ResourceType.Gold => PlayerPropertyType.Gold,
            ResourceType.Diamond => PlayerPropertyType.Diamond,
            _ => null,
        };

    /// <summary>
    /// Gives 0 while there is no entity, so the totals can be read before activation.
    /// </summary>
    private int GetInt(int property) => PlayerEntity?.GetIntProperty(property) ?? 0;
}
