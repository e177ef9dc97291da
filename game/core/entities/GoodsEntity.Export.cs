/*
 * Turns the item's current properties into the messages of its saved record, and copies items for
 * later export. Each export method builds a new object from properties that InitializeProperties
 * or later play has set, and changes nothing in the item. Pending drops live outside the
 * properties, in DropItems, so they are exported as ids and need a separate step when copying.
 */
using Clientproto;

namespace Hotfix.Game.Entities;

/// <summary>Exports the parts of the saved record. Every item has all of them, whatever its kind.</summary>
public sealed partial class GoodsEntity
{
    /// <summary>Freezes items for an action record: later changes to them do not change what the copies export.</summary>
    public static List<GoodsEntity> CopyAll(IEnumerable<GoodsEntity> items) => [.. items.Select(item => item.Copy())];

    /// <summary>
    /// Start and duration come from the same two properties that ExportMinerResources reads, so one
    /// item exports the same times in both messages.
    /// </summary>
    public ItemBuilding ExportItemBuilding() =>
        new()
        {
            BuildTime = GetLongProperty(GoodsPropertyType.StartWorkerTime),
            Interval = GetIntProperty(GoodsPropertyType.WorkTime),
            Status = EmBuildingStatus.BuildingStatusNormal,
            Star = GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
            Level = GetIntProperty(GoodsPropertyType.MineralResourcesStage),
        };

    public ItemCastleFoundation ExportItemCastleFoundation() =>
        new() { Num = GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber) };

    public ItemCastle ExportItemCastle() =>
        new()
        {
            RecvTime = GetLongProperty(GoodsPropertyType.CastleRecvTime),
            Stage = GetIntProperty(GoodsPropertyType.CastleLevel, 1),
            Exp = GetIntProperty(GoodsPropertyType.CastleExp),
            Interval = GetIntProperty(GoodsPropertyType.CastleRecvIntervalTime),
        };

    /// <summary>
    /// The start of the current growth is exported as the last collection time.
    /// </summary>
    public ItemTree ExportItemTree() =>
        new()
        {
            CollectTimes = GetIntProperty(GoodsPropertyType.HarvestTimes),
            LastCollectTime = GetLongProperty(GoodsPropertyType.MaturityStartTimes),
            Interval = GetIntProperty(GoodsPropertyType.MaturityTime),
        };

    /// <summary>
    /// Loading fills this property only for a Craftsman.
    /// </summary>
    public ItemFastWorker ExportFastWorker() => new() { Seconds = GetIntProperty(GoodsPropertyType.QuickManWorkTime) };

    public ItemMineResource ExportMinerResources() =>
        new()
        {
            Star = GetIntProperty(GoodsPropertyType.MineralResourcesLevel),
            Level = GetIntProperty(GoodsPropertyType.MineralResourcesStage),
            DigCount = GetIntProperty(GoodsPropertyType.RemainingFellingTimes),
            StartTime = GetLongProperty(GoodsPropertyType.StartWorkerTime),
            NeedTime = GetIntProperty(GoodsPropertyType.WorkTime),
            Status = EmMineStatus.StatusMin,
        };

    public ItemExhibition ExportItemExhibition() =>
        new()
        {
            Interval = GetIntProperty(GoodsPropertyType.ExhibitionRecvInterval),
            RecvTime = GetLongProperty(GoodsPropertyType.ExhibitionLastRecvTime),
            Level = GetIntProperty(GoodsPropertyType.ExhibitionLevel),
            HasReward = GetIntProperty(GoodsPropertyType.HasReward),
        };

    public ItemArtwork ExportArtwork() => new() { MaintainTime = GetLongProperty(GoodsPropertyType.LastMaintainTime) };

    /// <summary>
    /// Gives a new list of ids in drop order, empty when there are no drops, so changing it does
    /// not affect the item. InitializeProperties rebuilds DropItems from such a list.
    /// </summary>
    public List<int> ExportGoodsDropItems() => DropItems?.GetGoodsDropIds() ?? [];

    private GoodsEntity Copy()
    {
        var copy = (GoodsEntity)CloneWithProperties();
        // GoodsDrop.Drop and RemoveAll change their list in place, so the copy needs its own
        // GoodsDrop; sharing it would let later drops alter the frozen record. Only the ids carry
        // over: GetRed starts as false in the copy.
        if (DropItems != null)
            copy.SetGoodsDrop(ExportGoodsDropItems().Select(goodsId => new GoodsDropItem(goodsId)));
        return copy;
    }
}
