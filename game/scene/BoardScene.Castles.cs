using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Castle;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Reactions to foundations, castles and the items that they take in.</summary>
public abstract partial class BoardScene
{
    /// <summary>Highlights the castles that could devour the dragged item.</summary>
    [Event(EventIdDef.CastleCanDevourOnDragBuilding)]
    public void OnCastleCanDevourOnDragBuilding(IEvent e) => ForCastlesTaking(IdOf(e), static castle => castle.PlayStarExpandAnimation());

    [Event(EventIdDef.CastleCanDevourOnDragBuildingCancel)]
    public void OnCastleCanDevourOnDragBuildingCancel(IEvent e) =>
        ForCastlesTaking(IdOf(e), static castle => castle.ResetStarExpandAnimation());

    [Event(EventIdDef.BuildingMoveToCastleDevour)]
    public async Task OnBuildingMoveToCastleDevour(IEvent e)
    {
        if (e.TryGetContext<DevouredMessage>(out var drop) && FindView(drop.DevouredEntityId) is { } view)
            await PalaceMoveControl.Send(view, drop.CastleEntityId);
    }

    [Event(EventIdDef.CastleFoundationBuildingPalace)]
    public async Task OnCastleFoundationBuildingPalace(IEvent e)
    {
        if (FindView(IdOf(e)) is CastleFoundationGoods foundation)
            await foundation.Refresh(true);
    }

    [Event(EventIdDef.GoodsCastleLevelUpSuccess)]
    public async Task OnGoodsCastleLevelUpSuccess(IEvent e)
    {
        if (e.TryGetContext<GoodsEntity>(out var castle) && castle.GoodsType == GoodsTypeDef.Castle)
            await CreateTopView<CastleLevelUpTipsDialog>(GetDestroyCancellationToken(), castle);
    }

    /// <summary>Points at the foundations in a newly activated area, and refreshes the palace pieces, which now have a target.</summary>
    [Event(EventIdDef.AreaActivated)]
    public virtual async Task OnAreaActivated(IEvent e)
    {
        if (!e.TryGetContext<Area>(out var area))
            return;
        var foundations = _blockModule
            .GetAreaBlocks(area.Id)
            .Select(block => FindView(_goodsModule.GetGoodsByLocation(block.Coords)))
            .OfType<CastleFoundationGoods>()
            .Distinct()
            .ToList();
        if (foundations.Count == 0)
            return;
        await Task.WhenAll(foundations.Select(foundation => foundation.ShowGuideTipsArrow()));
        ForAllItems(static view => (view as SuperlativeBuildingGoods)?.RefreshGoods().Forget());
    }

    private void ForCastlesTaking(ulong entityId, Action<CastleGoods> action)
    {
        foreach (ulong castleId in GetModule<CastleOperationModule>().GetAllCastle())
            if (_goodsModule.BuildingIsCanDevoured(castleId, entityId) && FindView(castleId) is CastleGoods castle)
                action(castle);
    }
}
