using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The arrow that points at an item for a task. Only one is shown at a time, and dragging an item removes it.</summary>
public abstract partial class BoardScene
{
    /// <summary>The arrow's height above the middle of its target, in canvas units.</summary>
    protected const float ArrowHeight = 98,
        IslanderArrowHeight = 218;

    private static readonly Vector2 _largeItemArrow = new(138.5f, 148);

    private ArrowItem? _arrowItem;

    /// <summary>Points at an item with which a task can be done. If there is none, asks the home page to point at a button.</summary>
    [Event(EventIdDef.AddSceneEntityArrow)]
    public async Task OnAddSceneEntityArrow(IEvent e)
    {
        if (!e.TryGetContext<DailyTaskFindType>(out var task) || GetModule<GuideModule>().IsGuiding())
            return;
        _arrowItem?.Recycle();
        bool isForMerge = (TaskType)task.TaskType is TaskType.MergeGoods or TaskType.Merge5Goods;
        if (task.FindType.Select(id => FindGoods(id, isForMerge)).LastOrDefault(found => found != null) is not { } entity)
        {
            GameEvents.Dispatch(EventIdDef.AddUIArrow, task);
            return;
        }
        await PointAt(entity);
    }

    /// <summary>Points the arrow at the item and moves the camera there.</summary>
    private async Task PointAt(GoodsEntity entity)
    {
        MoveSceneToLookGoods(entity);
        var offset =
            entity.GoodsType == GoodsTypeDef.Character ? new(0, IslanderArrowHeight)
            : entity.GetIntProperty(GoodsPropertyType.Size) >= 2 ? _largeItemArrow
            : new Vector2(0, ArrowHeight);
        var arrow = await PointAt(GoodsLayer.ToWorld(new(entity.TileCenter, 0)), offset);
        _arrowItem?.Recycle(); // another request may have finished while this arrow was loading
        _arrowItem = arrow;
    }

    [Event(SysEventIdDef.GoodsMoving)]
    public void OnClosePhotoGoodsInfoDialog(IEvent e) => _arrowItem?.Recycle();

    /// <summary>Creates an arrow that points down at the position.</summary>
    protected async Task<ArrowItem?> PointAt(Vector3 worldPosition, Vector2 offset)
    {
        if (await CreateSubView<ArrowItem>(UIObject) is not { } arrow)
            return null;
        arrow.Rotate(180);
        arrow.SetLocalPosition(UIObject.ToLocal(worldPosition) + new Vector3(offset, 0));
        return arrow;
    }

    /// <summary>
    /// Finds an item by goods id, or by goods type for values below 100. For a merge it is one of those that lie there most often. Potted
    /// plants or mines stand in for a missing tree.
    /// </summary>
    private GoodsEntity? FindGoods(int goodsIdOrType, bool isForMerge)
    {
        if (goodsIdOrType >= 100)
            return _goodsModule.FilterGoodsEntityByGoodsId(goodsIdOrType);
        var type = (GoodsTypeDef)goodsIdOrType;
        if (isForMerge)
            return _goodsModule.FindMostFrequent(type);
        return _goodsModule.FilterGoodsEntityByGoodsType(type)
            ?? (type == GoodsTypeDef.ResourcesTree ? CheckAndGetOreGoodsEntity(GoodsTypeDef.Potted) : null);
    }

    /// <summary>An item of this type of which the board holds at least four, else a mine.</summary>
    private GoodsEntity? CheckAndGetOreGoodsEntity(GoodsTypeDef goodsType) =>
        _goodsModule.CheckAndGetGoodsIdByType(goodsType) is > 0 and var goodsId
            ? _goodsModule.FilterGoodsEntityByGoodsId(goodsId)
            : _goodsModule.FilterGoodsEntityByGoodsType(GoodsTypeDef.Ore);
}
