using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Home;

// Icons that fly to the button that stores them, such as materials to the kitchen and new finds to the album.
public sealed partial class HomeLayer
{
    /// <summary>Milliseconds in which a new item appears, before its copy flies to the album.</summary>
    private const int AppearTime = 1200;

    /// <summary>Flies an icon from one point of the interface to another.</summary>
    [Event(EventIdDef.UIMaterialAdd)]
    public async Task OnUIMaterialAddAnimation(IEvent e)
    {
        if (e.TryGetContext<UIMaterialAddEventContext>(out var flight) && await PlayMaterialAddAnimation(flight.IconPath) is { } icon)
            icon.DoUIMove(FromUI(flight.StartPosition), FromUI(flight.EndPosition), flight.From);
    }

    /// <summary>Flies a stored material to its button. Before that button opens, a message says where the material went.</summary>
    [Event(EventIdDef.MaterialAddAnimation)]
    public Task OnMaterialAddAnimation(IEvent e)
    {
        if (!e.TryGetContext<GoodsEntity>(out var item))
            return Task.CompletedTask;
        if (_homePage.GetMaterialTargetState())
            return PlayMaterialAddAnimation(item);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_INTO_PANTRY");
        return Task.CompletedTask;
    }

    /// <summary>Flies a polishing kit from its button to the item that is polished.</summary>
    [Event(EventIdDef.UseMaintainItem)]
    public async Task OnMaintainItemUseAnimation(IEvent e)
    {
        if (!e.TryGetContext(out ulong entityId) || GetGoods(entityId) is not { } item)
            return;
        var (start, end) = (FromUI(_homePage.GetMaterialTargetPosition()), FromBoard(item));
        if (
            await PlayMaterialAddAnimation(GoodsUtils.GetGoodsResourcesPath(FunctionUtils.GetIntValue(FunctionIdDef.MaintainMaterialId))) is
            { } icon
        )
            icon.DoLocalMove(start, end);
    }

    /// <summary>Flies the icon of a newly placed item to the album if its goods is new.</summary>
    [Event(EventIdDef.HandBookMergeAnimation)]
    public void OnMerge(IEvent e)
    {
        if (e.TryGetContext<GoodsEntity>(out var item) && GoodsUtils.GetGoodsSceneIds(item.GoodsId).Contains(_sceneModule.CurrentSceneId))
            FlyToAlbum(item);
    }

    /// <summary>Flies the icons of new goods to the album when the fog over them has lifted.</summary>
    [Event(EventIdDef.HandBookUnLockNewViewAnimation)]
    public void OnHandBookUnLockNewViewAnimation(IEvent e)
    {
        if (!e.TryGetContext<IEnumerable<ulong>>(out var entityIds))
            return;
        foreach (ulong entityId in entityIds)
            if (GetGoods(entityId) is { } item)
                FlyToAlbum(item);
    }

    /// <summary>Flies goods that belong on another island to the travel button.</summary>
    [Event(EventIdDef.DropOtherSceneData)]
    public async Task OnDropOtherSceneData(IEvent e)
    {
        if (!e.TryGetContext<DropOtherSceneDataContext>(out var drop))
            return;
        if (FromBoard(TilesUtils.GetTileOrigin(drop.StartPosition)) is not { } start)
        {
            Logger.Error(LogTagDef.View, "OnDropOtherSceneData cannot get startPosition!");
            return;
        }
        if (await CreateTopView<RawFlyItemMulti>(GetDestroyCancellationToken()) is { } flight)
            await flight.DoArc(drop.GoodsIds, start, _homePage.GetGotoPosition(), (int)EventIdDef.DropOtherSceneDataFinish);
    }

    /// <summary>Flies a collected item to the button that stores it.</summary>
    [Event(EventIdDef.RawFlyItemToUI)]
    public async Task OnRawFlyItemToUI(IEvent e)
    {
        if (!e.TryGetContext<GoodsEntity>(out var item))
        {
            Logger.Error(LogTagDef.View, "OnRawFlyItemToUI invalid context!");
            return;
        }
        var type = item.GoodsType;
        var (start, end) = (FromBoard(item), _homePage.GetFlyItemTargetPosition(type));
        if (
            await CreateTopView<RawFlyItem>(GetDestroyCancellationToken(), context: GoodsUtils.GetGoodsResourcesPath(item.GoodsId))
            is not { } icon
        )
            return;
        if (type == GoodsTypeDef.MaintainItem)
            icon.DoArcMove1(start, end, type);
        else
            icon.DoArcMove(start, end, type);
    }

    private void FlyToAlbum(GoodsEntity item)
    {
        if (
            item.State == GoodsState.Normal
            && _homePage.GetHandBookTargetState()
            && GetModule<PhotoAlbumModule>().HasState(item.GoodsId, PhotoAlbumModule.State.UnClaimable)
        )
            PlayGoodsAddAnimation(item).Forget();
    }

    private Task PlayMaterialAddAnimation(GoodsEntity item) => FlyFromBoard(item, _homePage.GetMaterialTargetPosition());

    private async Task PlayGoodsAddAnimation(GoodsEntity item)
    {
        await Wait.Milliseconds(AppearTime, GetDestroyCancellationToken());
        if (GetGoods(item.EntityId) == item)
            await FlyFromBoard(item, _homePage.GetHandBookTargetPosition());
    }

    private async Task FlyFromBoard(GoodsEntity item, Vector3 target)
    {
        var (start, end) = (FromBoard(item), FromUI(target));
        if (await PlayMaterialAddAnimation(GoodsUtils.GetGoodsResourcesPath(item.GoodsId)) is { } icon)
            icon.DoArcMove(start, end);
    }

    /// <summary>Creates the icon; the caller starts its flight.</summary>
    private Task<RawMaterialFlyItem?> PlayMaterialAddAnimation(string path) =>
        CreateTopView<RawMaterialFlyItem>(GetDestroyCancellationToken(), context: path);
}
