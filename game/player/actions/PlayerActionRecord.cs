using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// The base of all action records. The module that performs an action hands its record to the <see cref="PlayerActionReportModule"/>.
/// </summary>
public abstract class PlayerActionRecord : IPlayerActionRecord
{
    private readonly ulong _actionIndex = ++ActionIndex;
    private readonly int _sceneId = GetCurrentSceneId();

    /// <summary>The last action index given out. Each login sets it to the server's value.</summary>
    public static ulong ActionIndex { get; set; }

    public ulong GetActionIndex() => _actionIndex;

    public abstract PlayerActionType GetActionType();

    /// <summary>Clears the record's own fields so that it can be filled again. The index and the scene id stay.</summary>
    public abstract void Reset();

    /// <summary>Builds the protocol message, stamped with the current server time.</summary>
    public Clientproto.Action Serialize()
    {
        var action = new Clientproto.Action
        {
            ActionIndex = _actionIndex,
            ActionId = PlayerActionDef.ClientActionToServerAction(GetActionType()),
            ActionTime = GetServerTime(),
            SceneId = _sceneId,
        };
        OnSerialize(action);
        return action;
    }

    /// <summary>Fills the payload field of this kind of record.</summary>
    protected abstract void OnSerialize(Clientproto.Action action);

    /// <summary>Returns 0 while there is no current island.</summary>
    protected static int GetCurrentSceneId() => HotfixApp.GetModule<SceneModule>().CurrentSceneId;

    protected static long GetServerTime() => ServerClock.Now;

    /// <summary>Unlike a snapshot, an action does not carry the drops that an order has left.</summary>
    protected static Order? ParseOrders(OrderDetails? details)
    {
        var order = details?.Export();
        order?.DropLeftTimes = 0;
        return order;
    }

    protected static IEnumerable<Item> Export(IEnumerable<GoodsEntity> items) => items.Select(GoodsUtils.ExportServerDataFromGoodsEntity);
}
