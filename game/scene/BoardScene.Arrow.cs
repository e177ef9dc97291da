using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>An arrow shows where something can be done. There is one at a time, and it goes when the player touches an item.</summary>
public abstract partial class BoardScene
{
    /// <summary>Above the middle of what it points at, in units of the canvas.</summary>
    protected const float ArrowHeight = 98,
        IslanderArrowHeight = 218;

    private static readonly Vector2 _largeItemArrow = new(138.5f, 148);

    private ArrowItem? _arrowItem;

    /// <summary>A task asks where it can be done. Where nothing on the board serves, a button does.</summary>
    [Event(EventIdDef.AddSceneEntityArrow)]
    public async Task OnAddSceneEntityArrow(IEvent e)
    {
        if (!e.TryGetContext<DailyTaskFindType>(out var task) || GetModule<GuideModule>().IsGuiding())
            return;
        _arrowItem?.Recycle();
        if (task.FindType.Select(FindGoods).LastOrDefault(found => found != null) is not { } entity)
        {
            GameEvents.Dispatch(EventIdDef.AddUIArrow, task);
            return;
        }
        await PointAt(entity);
    }

    /// <summary>Also moves the camera to the item.</summary>
    private async Task PointAt(GoodsEntity entity)
    {
        MoveSceneToLookGoods(entity);
        var offset =
            entity.GoodsType == GoodsTypeDef.Character ? new(0, IslanderArrowHeight)
            : entity.GetIntProperty(GoodsPropertyType.Size) >= 2 ? _largeItemArrow
            : new Vector2(0, ArrowHeight);
        _arrowItem = await PointAt(GoodsLayer.ToWorld(new(entity.TileCenter, 0)), offset);
    }

    [Event(SysEventIdDef.GoodsMoving)]
    public void OnClosePhotoGoodsInfoDialog(IEvent e) => _arrowItem?.Recycle();

    /// <summary>From above.</summary>
    protected async Task<ArrowItem?> PointAt(Vector3 worldPosition, Vector2 offset)
    {
        if (await CreateSubView<ArrowItem>(UIObject) is not { } arrow)
            return null;
        arrow.Rotate(180);
        arrow.SetLocalPosition(UIObject.ToLocal(worldPosition) + new Vector3(offset, 0));
        return arrow;
    }

    /// <summary>By goods id, or by type, which is below 100. Where no tree is left, potted plants or ores serve.</summary>
    private GoodsEntity? FindGoods(int goodsIdOrType)
    {
        if (goodsIdOrType >= 100)
            return _goodsModule.FilterGoodsEntityByGoodsId(goodsIdOrType);
        var type = (GoodsTypeDef)goodsIdOrType;
        return _goodsModule.FilterGoodsEntityByGoodsType(type) ?? (type == GoodsTypeDef.ResourcesTree ? FindPlantOrOre() : null);
    }

    private GoodsEntity? FindPlantOrOre() =>
        _goodsModule.CheckAndGetGoodsIdByType(GoodsTypeDef.Potted) is > 0 and var goodsId
            ? _goodsModule.FilterGoodsEntityByGoodsId(goodsId)
            : _goodsModule.FilterGoodsEntityByGoodsType(GoodsTypeDef.Ore);
}
