using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The arrow that points at an item for a task. Only one is shown at a time, and dragging an item removes it.</summary>
public abstract partial class BoardScene
{
    /// <summary>The arrow's height above the middle of its target, in canvas units.</summary>
    protected const float ArrowHeight = 98,
        IslanderArrowHeight = 218;

    /// <summary>Smaller numbers are goods types.</summary>
    private const int FirstGoodsId = 100;

    private static readonly Vector2 _largeItemArrow = new(138.5f, 148);

    private ArrowItem? _arrowItem;

    /// <summary>Points at an item with which a task can be done. If there is none, asks the home page to point at a button.</summary>
    [Event(EventIdDef.AddSceneEntityArrow)]
    public async Task OnAddSceneEntityArrow(IEvent e)
    {
        if (!e.TryGetContext<DailyTaskFindType>(out var task) || GetModule<GuideModule>().IsGuiding())
            return;
        _arrowItem?.Recycle();
        if ((FindLast(item => IsOfUse(item, (TaskType)task.TaskType)) ?? FindLast(_ => true)) is not { } entity)
        {
            GameEvents.Dispatch(EventIdDef.AddUIArrow, task);
            return;
        }
        await PointAt(entity);

        GoodsEntity? FindLast(Predicate<GoodsEntity> isWanted) =>
            task.FindType.Select(id => FindStep(id, isWanted)).LastOrDefault(found => found != null);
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
    /// Finds a wanted item of these goods, or else of what becomes them: the pieces below them, their building site or a resting mine.
    /// </summary>
    private GoodsEntity? FindStep(int goodsIdOrType, Predicate<GoodsEntity> isWanted)
    {
        if (FindGoods(goodsIdOrType).FindAll(isWanted).MinBy(DistanceToAlike) is { } item)
            return item;
        if (goodsIdOrType < FirstGoodsId)
            return null;
        return GameTables
            .All<GoodsConf_Goods_Record>()
            .Where(row => row.Nextid == goodsIdOrType && row.GoodType != (int)GoodsTypeDef.FruitTrees) // a spent bed becomes a sprout again
            .Select(row => FindStep(row.Id, isWanted))
            .FirstOrDefault(found => found != null);
    }

    /// <summary>How far the item is from the second nearest of its kind, with which it can be merged.</summary>
    private float DistanceToAlike(GoodsEntity item) =>
        _goodsModule
            .FilterByGoodsId(item.GoodsId)
            .Select(other => Vector2.Distance(new(other.Location.X, other.Location.Y), new(item.Location.X, item.Location.Y)))
            .Order()
            .ElementAtOrDefault(MergeDef.MergeCount - 1);

    /// <summary>Finds items by goods id, or by goods type for values below 100. Potted plants or a mine stand in for missing trees.</summary>
    private List<GoodsEntity> FindGoods(int goodsIdOrType)
    {
        if (goodsIdOrType >= FirstGoodsId)
            return _goodsModule.FilterByGoodsId(goodsIdOrType);
        var type = (GoodsTypeDef)goodsIdOrType;
        var items = _goodsModule.FilterByGoodsType(type);
        if (items.Count == 0 && type == GoodsTypeDef.ResourcesTree && CheckAndGetOreGoodsEntity(GoodsTypeDef.Potted) is { } other)
            items.Add(other);
        return items;
    }

    /// <summary>
    /// Nothing can be done with too few pieces for a merge, nor with an automatic box, which is empty by the time it can be tapped. The pantry
    /// takes nothing that has a price.
    /// </summary>
    private bool IsOfUse(GoodsEntity item, TaskType task)
    {
        if (task == TaskType.CollectGoods && item.CanSell())
            return false;
        bool isForMerge = item.GoodsType switch
        {
            GoodsTypeDef.Build or GoodsTypeDef.Potted or GoodsTypeDef.CharacterComposite => true,
            GoodsTypeDef.Material => task is TaskType.MergeGoods or TaskType.Merge5Goods, // else one is enough to be collected
            _ => false,
        };
        int enough = task == TaskType.Merge5Goods ? MergeDef.BestMergeCount : MergeDef.MergeCount;
        return isForMerge
            ? item.Mergeable() && _goodsModule.FilterByGoodsId(item.GoodsId).Count >= enough
            : !item.GetBooleanProperty(GoodsPropertyType.AutoDropped);
    }

    /// <summary>An item of this type of which the board holds at least four, else a mine.</summary>
    private GoodsEntity? CheckAndGetOreGoodsEntity(GoodsTypeDef goodsType) =>
        _goodsModule.CheckAndGetGoodsIdByType(goodsType) is > 0 and var goodsId
            ? _goodsModule.FilterGoodsEntityByGoodsId(goodsId)
            : _goodsModule.FilterGoodsEntityByGoodsType(GoodsTypeDef.Ore);
}
