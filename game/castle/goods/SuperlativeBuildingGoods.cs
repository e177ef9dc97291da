using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Castle;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The last building of its chain. While a foundation or castle accepts it, it shows an arrow, and a tap sends it there.</summary>
public sealed class SuperlativeBuildingGoods : GoodsView
{
    private readonly HeadPopup<CastleArrowPopup> _castleArrowPopup;

    public SuperlativeBuildingGoods() => _castleArrowPopup = AddPopup<CastleArrowPopup>(GoodsDef.PopupOffset + new Vector2(0, 100));

    /// <summary>The view is hidden from the first moment of a flight, and shown again if the rules refuse the building.</summary>
    private bool IsFlying => !Visible;

    private bool CanFeedCastle =>
        GoodsModule.GetGoods(Board.FilterCastleToDevouredGoods(EntityId)) is { } castle && !CastleUtils.IsTopLevel(castle);

    /// <summary>Whether the building has a foundation or castle to go to.</summary>
    public bool IsPlayAnimation() =>
        Entity.State != GoodsState.Locked && (FindFoundation() || Entity.GoodsType == GoodsTypeDef.CastleExp || CanFeedCastle);

    public bool FindFoundation() => GoodsUtils.GetGoodsConfig(Entity.GoodsId) is { } row && Board.FilterByGoodsId(row.ResourceId).Count > 0;

    public async Task RefreshGoods()
    {
        await UpdateView();
        PlayIdleAnimation();
    }

    public override Task MovingComplete() => RefreshGoods();

    /// <summary>A new castle takes the buildings that its foundation had no place for.</summary>
    [Event(EventIdDef.BuildingComplete)]
    public Task OnBuildingComplete(IEvent e) =>
        e.TryGetContext<GoodsEntity>(out var building) && building.GoodsType == GoodsTypeDef.Castle ? RefreshGoods() : Task.CompletedTask;

    /// <summary>A castle that has reached its top level wants no more buildings.</summary>
    [Event(EventIdDef.GoodsCastleLevelUpSuccess)]
    public Task OnCastleLevelUp(IEvent e)
    {
        if (IsReady && !IsPlayAnimation())
            GoodsContent?.StopAnimation();
        return UpdateView();
    }

    protected override Task OnClick() => Entity.State == GoodsState.Unactivated || IsFlying ? Task.CompletedTask : OpenMoveControl();

    protected override Task UpdateView() => _castleArrowPopup.ShowIf(IsPlayAnimation() && !IsFlying && !IsDisappearing);

    protected override void PlayIdleAnimation()
    {
        if (IsReady && IsPlayAnimation())
            PlayAnimation("WuPinDianJi2");
    }

    private Task OpenMoveControl() =>
        Board.FindBuildingToCastleEntity(Entity) is > 0 and var target ? PalaceMoveControl.Send(this, target) : Task.CompletedTask;
}
