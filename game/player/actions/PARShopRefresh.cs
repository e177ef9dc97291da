using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>New goods in the shop of an island.</summary>
public sealed class PARShopRefresh : PlayerActionRecord
{
    public long ShopRefreshTime { get; set; }
    public bool IsPay { get; set; }
    public ResourceChangeInAction? ResourceChange { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ShopRefresh;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ShopRefresh = new()
        {
            RefreshTime = ShopRefreshTime,
            IsPay = IsPay,
            ResourceData = ResourceChange,
        };
}
