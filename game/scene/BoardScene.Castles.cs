using System.Numerics;
using GameEngine;
using Hotfix.Game.Objects.Goods;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Items that become part of a castle.</summary>
public abstract partial class BoardScene
{
    private const float SinkSeconds = .3f;

    /// <summary>It sinks into the castle or foundation on which it was dropped. If that does not take it after all, it comes back to its cell.</summary>
    [Event(EventIdDef.BuildingMoveToCastleDevour)]
    public async Task OnBuildingMoveToCastleDevour(IEvent e)
    {
        if (
            !e.TryGetContext<DevouredMessage>(out var drop)
            || GetGoods(drop.DevouredEntityId) is not { } item
            || FindView(item.EntityId) is not { } view
        )
            return;
        view.Interactive = false;
        await view.Transform.TweenLocalScale(0, SinkSeconds).Eased(Ease.In);
        if (_goodsModule.PalaceMoveToFoundation(item, drop.CastleEntityId))
            return;
        view.SetScale(Vector3.One);
        view.SetTilePosition(item.Location);
        await view.MovingEnd();
        await view.Refresh();
    }

    [Event(EventIdDef.CastleFoundationBuildingPalace)]
    public async Task OnCastleFoundationBuildingPalace(IEvent e)
    {
        if (FindView(IdOf(e)) is CastleFoundationGoods foundation)
            await foundation.Refresh(true);
    }
}
