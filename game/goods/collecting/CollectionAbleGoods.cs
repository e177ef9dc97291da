using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// An item that a tap collects: materials, wands, coins, diamonds, energy, books and polish. If the item could still be merged, a popup may
/// ask for confirmation first.
/// </summary>
public sealed class CollectionAbleGoods : GoodsView
{
    private const string InviteAnimation = "WuPinDianJi2";

    private readonly CollectTap _tap;

    public CollectionAbleGoods() => _tap = new(this, AddPopup<GoodsCollectConfirmPopup>(CollectTap.Offset, isHigh: true), Collect);

    /// <summary>An item that cannot be merged any further plays an animation that invites a tap.</summary>
    private bool IsPlayCollectAnimation =>
        !IsDisappearing
        && Entity.Interactive()
        && (Entity.GoodsType == GoodsTypeDef.Material || Entity.GetIntProperty(GoodsPropertyType.NextId) < 1);

    private bool IsShowGuideTipArrow =>
        !IsDisappearing
        && Entity is { GoodsType: GoodsTypeDef.MagicWand or GoodsTypeDef.Material }
        && Entity.Interactive()
        && GetModule<SceneModule>().CurrentSceneId == SceneDef.MainSceneId
        && GetModule<GuideTipsActionModule>().IsShowArrowTips(ResourcesTypeDef.Star);

    protected override bool IsTakenByTap => !CollectTap.Asks(IsWorthMore);

    private bool IsWorthMore =>
        Entity.GetIntProperty(GoodsPropertyType.NextId) != 0 && GoodsDef.GoodsTypeToResourceType.ContainsKey(Entity.GoodsType);

    public override async Task MovingComplete() => await Refresh();

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        await OpenArrowTipsPopup(IsShowGuideTipArrow);
        PlayIdleAnimation();
        return true;
    }

    protected override void PlayIdleAnimation()
    {
        if (IsPlayCollectAnimation)
            PlayAnimation(InviteAnimation);
    }

    protected override async Task OnClick()
    {
        if (_tap.IsDone)
            return;
        await base.OnClick();
        if (Entity.State != GoodsState.Unactivated)
            await _tap.AskOrCollect(IsWorthMore);
    }

    private bool Collect()
    {
        switch (Entity.GoodsType)
        {
            case GoodsTypeDef.Material:
                return Board.CollectMaterialGoods(Entity);
            case GoodsTypeDef.ExpBook:
                return Board.CollectExpBookGoods(Entity);
            case GoodsTypeDef.MaintainItem:
                return Board.CollectMaintainGoods(Entity);
            case var type when GoodsDef.GoodsTypeToResourceType.ContainsKey(type):
                return Board.CollectionResourcesGoods(Entity);
            default:
                Logger.Error(LogTagDef.View, "Goods {0} of type {1} cannot be collected", Entity.GoodsId, Entity.GoodsType);
                return false;
        }
    }
}
