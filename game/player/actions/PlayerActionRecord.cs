using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>One thing that the player did. The module that did it for him hands it to the <see cref="PlayerActionReportModule"/>.</summary>
public abstract class PlayerActionRecord
{
    private readonly ulong _actionIndex = ++ActionIndex;
    private readonly int _sceneId = HotfixApp.GetModule<SceneModule>().CurrentSceneId;

    /// <summary>The last one given out. The server says at the login where to go on.</summary>
    public static ulong ActionIndex { get; set; }

    public ulong GetActionIndex() => _actionIndex;

    public abstract PlayerActionType GetActionType();

    /// <summary>As the protocol has it, with the time of now.</summary>
    public Clientproto.Action Serialize()
    {
        var action = new Clientproto.Action
        {
            ActionIndex = _actionIndex,
            ActionId = PlayerActionDef.ClientActionToServerAction(GetActionType()),
            ActionTime = ServerClock.Now,
            SceneId = _sceneId,
        };
        OnSerialize(action);
        return action;
    }

    /// <summary>Fills the one part that belongs to this kind.</summary>
    protected abstract void OnSerialize(Clientproto.Action action);

    protected static IEnumerable<Item> Export(IEnumerable<GoodsEntity> items) => items.Select(GoodsUtils.ExportServerDataFromGoodsEntity);
}
