/*
 * Fills the ShopRefresh payload with a refresh time, a paid flag and a resource change whenever
 * the base Serialize runs.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a restock of an island's shop.</summary>
public sealed class PARShopRefresh : PlayerActionRecord
{
    /// <summary>
    /// Separate from ActionTime, which the base stamps at each serialization.
    /// </summary>
    public long ShopRefreshTime { get; set; }
    public bool IsPay { get; set; }
    /// <summary>
    /// Null, as after Reset, leaves ResourceData unset in the message.
    /// </summary>
    public ResourceChangeInAction? ResourceChange { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ShopRefresh;

    public override void Reset()
    {
        ShopRefreshTime = 0;
        IsPay = false;
        ResourceChange = null;
    }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ShopRefresh = new()
        {
            RefreshTime = ShopRefreshTime,
            IsPay = IsPay,
            ResourceData = ResourceChange,
        };
}
