/*
 * Builds an item from its goods row and its saved state, both carried by a GoodsEntityContext.
 * InitializeProperties runs the steps in a fixed order, since later ones read properties that
 * earlier ones wrote: first the values of the row, then saved progress, then the work state, and
 * last crops, selling and mines. The two mine updates are public, so a mine's star and stage can
 * also be changed after loading.
 */
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Entities;

public sealed partial class GoodsEntity
{
    public override bool InitializeProperties(object? context)
    {
        // A context of another class, or one without a goods row, is refused before anything is
        // set; EntityBase.CreateEntity then logs a warning and returns null.
        if (context is not GoodsEntityContext { Row: { } row } source)
            return false;
        if (!source.HasPlace)
        {
            Logger.Error(LogTagDef.Game, "Item {0} of goods {1} has no place", source.Data?.Index, source.GoodsId);
            return false;
        }
        Location = source.Location;
        // Saved drops must be back before SetWork and LoadCrop, which both ask HasDrops; otherwise
        // a tree with drops left could count as still working, and a half-picked crop would be
        // rolled again.
        if (source.Data is { Ids.Count: > 0 } saved)
            DropItems = new(saved.Ids);
        // This has to come first among the steps: GoodsType and GoodsId are read from the
        // properties it sets, and the later steps branch on them.
        SetPropertiesOfKind(row);
        SetProgress(source);
        SetWork(row, source);
        LoadCrop(row);
        LoadExchange(row);
        LoadMine(source);
        // A saved index above 0 is kept, so that references to the item stay valid; otherwise the
        // generator supplies a new one. SetStartIndex therefore has to run before new items are
        // created, or their indexes could collide with saved ones.
        _goodsIndex = source.Data is { Index: > 0 } known ? known.Index : _indexGenerator.CurrendId;
        return true;
    }

    /// <summary>
    /// Copies the row into properties. The flags are converted by different tests: IsCompose needs
    /// exactly 1, CanMove, CanRemove and WorkerFree need a value above 0, and ClickTips accepts any
    /// value but 0.
    /// </summary>
    private void SetPropertiesOfKind(GoodsConf_Goods_Record row)
    {
        SetIntProperty(GoodsPropertyType.GoodsId, row.Id);
        SetStringProperty(GoodsPropertyType.Class, row.Class);
        SetStringProperty(GoodsPropertyType.Prefab, row.Prefab);
        SetIntProperty(GoodsPropertyType.PrefabType, row.PrefabType);
        SetStringProperty(GoodsPropertyType.GoodsName, row.Name);
        SetIntProperty(GoodsPropertyType.NextId, row.Nextid);
        SetStringProperty(GoodsPropertyType.Resource, row.Resource);
        SetIntProperty(GoodsPropertyType.GoodType, row.GoodType);
        SetBooleanProperty(GoodsPropertyType.IsCompose, row.Compoes == 1);
        SetIntProperty(GoodsPropertyType.Size, row.Size);
        SetIntProperty(GoodsPropertyType.Exp, row.Exp);
        SetIntProperty(GoodsPropertyType.Gold, row.Money);
        SetStringProperty(GoodsPropertyType.Ground, row.Ground);
        SetStringProperty(GoodsPropertyType.Decoration, row.Decoration);
        SetBooleanProperty(GoodsPropertyType.CanMove, row.CanMove > 0);
        SetBooleanProperty(GoodsPropertyType.CanRemove, row.Remove > 0);
        SetIntProperty(GoodsPropertyType.FellingTimes, row.FellingTimes);
        SetIntProperty(GoodsPropertyType.FelledId, row.RemoveId);
        SetStringProperty(GoodsPropertyType.MatureResource, row.GoodResource);
        SetStringProperty(GoodsPropertyType.HarvestableResource, row.HarvestGoods);
        SetStringProperty(GoodsPropertyType.HarvestableDrop, row.HarvestDrop);
        SetIntProperty(GoodsPropertyType.MaturityTimes, row.HarvestTimes);
        SetIntProperty(GoodsPropertyType.HarvestExp, row.HarvestExp);
        SetStringProperty(GoodsPropertyType.GrowingResource, row.GrowingResource);
        SetIntProperty(GoodsPropertyType.RemoveWitheredPower, row.DieEnergy);
        SetStringProperty(GoodsPropertyType.WitheredDropPreview, row.DieShow);
        SetIntProperty(GoodsPropertyType.WitheredDrop, row.DieDrop);
        SetIntProperty(GoodsPropertyType.RemoveWitheredTime, row.DropTime);
        SetIntProperty(GoodsPropertyType.TreasureDrop, row.TreasureReward);
        SetIntProperty(GoodsPropertyType.Quantity, row.Quantity);
        SetBooleanProperty(GoodsPropertyType.ClickTips, row.ClickTips != 0);
        SetIntProperty(GoodsPropertyType.Activity, row.Activity);
        SetBooleanProperty(GoodsPropertyType.WorkerFree, row.WorkerFree > 0);
    }

    /// <summary>
    /// Copies saved progress into properties. AutoDropped is false without a saved record, and
    /// SetWork reads it for trees; LoadCrop reads the maturity times.
    /// </summary>
    private void SetProgress(GoodsEntityContext source)
    {
        SetIntProperty(GoodsPropertyType.RemainingFellingTimes, source.DigCount);
        SetIntProperty(GoodsPropertyType.MaturityTime, source.MaturityTime);
        SetLongProperty(GoodsPropertyType.MaturityStartTimes, source.MaturityStartTimes);
        SetIntProperty(GoodsPropertyType.HarvestTimes, source.HarvestTimes);
        SetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber, source.CastleFoundationPalaceCount);
        SetLongProperty(GoodsPropertyType.CastleRecvTime, source.CastleRecvTime);
        SetIntProperty(GoodsPropertyType.CastleLevel, source.CastleLevel);
        SetIntProperty(GoodsPropertyType.CastleExp, source.CastleExp);
        SetIntProperty(GoodsPropertyType.CastleRecvIntervalTime, source.CastProductInterval);
        SetIntProperty(GoodsPropertyType.ExhibitionLevel, source.ExhibitionLevel);
        SetLongProperty(GoodsPropertyType.ExhibitionLastRecvTime, source.ExhibitionLastRecvTime);
        SetIntProperty(GoodsPropertyType.ExhibitionRecvInterval, source.ExhibitionInterval);
        SetIntProperty(GoodsPropertyType.HasReward, source.HasReward);
        SetLongProperty(GoodsPropertyType.LastMaintainTime, source.LastMaintainTime);
        SetBooleanProperty(GoodsPropertyType.AutoDropped, source.Data?.Dropped ?? false);
        // Other kinds do not get this property here.
        if (GoodsType == GoodsTypeDef.Craftsman)
            SetIntProperty(GoodsPropertyType.QuickManWorkTime, source.CraftsmenTime);
    }

    /// <summary>
    /// Derives the work state from the saved times. Work that was running on a site or tree is never completed here: the board rules
    /// complete it once the board is open, so that tasks count it.
    /// </summary>
    private void SetWork(GoodsConf_Goods_Record row, GoodsEntityContext source)
    {
        // Work counts as idle when it needs no time or has no start time.
        bool isIdle = source.DigNeedTime == 0 || source.DigStartTime < 1;
        switch (GoodsType)
        {
            case GoodsTypeDef.ResourcesTree:
                bool isBare = GetBooleanProperty(GoodsPropertyType.AutoDropped); // the last round gave nothing
                SetBooleanProperty(GoodsPropertyType.IsTipsNextGoods, isBare);
                // A tree is complete if it was never started, still has drops or is bare. Elapsed
                // time does not matter: started at 1000 with 60 seconds needed and no drops, it is
                // still unfinished at 2000.
                SetWork(source.DigNeedTime, source.DigStartTime, source.DigStartTime < 1 || HasDrops() || isBare);
                break;
            case GoodsTypeDef.Ore:
                // Ore, unlike trees and sites, is completed by the clock: started at 1000 with 60
                // seconds needed, it is complete from 1060 on.
                SetWork(source.DigNeedTime, source.DigStartTime, isIdle || ServerClock.Now >= source.DigStartTime + source.DigNeedTime);
                break;
            case GoodsTypeDef.MineralResBuilding:
                // Only the start time decides here; a missing duration is filled in later by
                // LoadMine.
                SetWork(source.DigNeedTime, source.DigStartTime, source.DigStartTime < 1);
                break;
            case GoodsTypeDef.GrayBuilding:
                // Stays incomplete even when the interval has already passed.
                SetWork(source.Interval, source.BuildingTime, false);
                break;
            case GoodsTypeDef.Advertise:
                // Without a saved start, the interval begins now.
                SetWork(source.Interval, source.BuildingTime < 1 ? ServerClock.Now : source.BuildingTime, true);
                break;
            case GoodsTypeDef.GoldCoin: // a trunk of coins refills from this moment on
                SetWork(row.MergeTime, source.BuildingTime, true);
                break;
            default:
                SetWork(row.MergeTime, 0, true);
                break;
        }
    }

    /// <summary>
    /// Writes duration, start and completion together, so that no branch above leaves one of them
    /// unset.
    /// </summary>
    private void SetWork(int seconds, long start, bool completed)
    {
        SetIntProperty(GoodsPropertyType.WorkTime, seconds);
        SetLongProperty(GoodsPropertyType.StartWorkerTime, start);
        SetBooleanProperty(GoodsPropertyType.WorkCompleted, completed);
    }

    /// <summary>Rolls the harvest of a ripe crop. A crop that was saved half picked keeps the rest and gets no second harvest.</summary>
    private void LoadCrop(GoodsConf_Goods_Record row)
    {
        // Drops that were restored from the save block a new roll, as does a row without a
        // harvest.
        if (GoodsType != GoodsTypeDef.FruitTrees || HasDrops() || row.HarvestDrop.Length == 0)
            return;
        // A crop without a start time counts as ripe. Otherwise one started at 1000 with a
        // maturity time of 300 is ripe from 1300 on.
        long start = GetLongProperty(GoodsPropertyType.MaturityStartTimes);
        if (start < 1 || ServerClock.Now >= start + GetIntProperty(GoodsPropertyType.MaturityTime))
            SetGoodsDrop(DropUtils.GetDropRewardItems(row.HarvestDrop));
    }

    /// <summary>
    /// With no exchange drop in the row, ExchangeDropItems is not set; CanSell then depends on the
    /// resource rewards alone.
    /// </summary>
    private void LoadExchange(GoodsConf_Goods_Record row)
    {
        if (row.ExChangeDrop.Length > 0)
            ExchangeDropItems = new(DropUtils.GetDropRewardItems(row.ExChangeDrop));
        ExchangeResourceRewards = row.ExChange;
    }

    /// <summary>
    /// Must follow SetWork, because a site takes its stage's time only if the WorkTime set there is
    /// below 1.
    /// </summary>
    private void LoadMine(GoodsEntityContext source)
    {
        if (GoodsType == GoodsTypeDef.Ore)
            UpdateMineralProperty(source.OreStar, source.OreLevel);
        else if (GoodsType == GoodsTypeDef.MineralResBuilding)
            UpdateBuildMineralProperty(source.Star, source.Level, needWorkTime: false);
    }

    /// <summary>
    /// The mining times of the star and stage replace the FellingTimes of the goods row. If no
    /// record matches, the earlier value stays; RemainingFellingTimes is not touched either way.
    /// </summary>
    public void UpdateMineralProperty(int star, int stage)
    {
        SetIntProperty(GoodsPropertyType.MineralResourcesLevel, star);
        SetIntProperty(GoodsPropertyType.MineralResourcesStage, stage);
        if (GoodsUtils.GetMineralStarRecode(GoodsId, star, stage) is { } mine)
            SetIntProperty(GoodsPropertyType.FellingTimes, mine.MiningTimes);
    }

    /// <summary>
    /// Sets the star and stage of a mine's site. With needWorkTime, or when the site has no building time yet, it also takes the time of
    /// that stage and becomes unstarted.
    /// </summary>
    public void UpdateBuildMineralProperty(int star, int stage, bool needWorkTime)
    {
        SetIntProperty(GoodsPropertyType.MineralResourcesLevel, star);
        SetIntProperty(GoodsPropertyType.MineralResourcesStage, stage);
        // Star and stage are already stored when this returns early. For example, a WorkTime of
        // 600 survives with needWorkTime false, while 0 is replaced by the building's time.
        // Without a matching record, time and start stay as they are. WorkCompleted is not changed
        // here.
        if (
            !needWorkTime && GetIntProperty(GoodsPropertyType.WorkTime) >= 1
            || GoodsUtils.GetMineralBuildingRecord(GoodsId, star, stage) is not { } building
        )
            return;
        SetIntProperty(GoodsPropertyType.WorkTime, building.Time);
        SetLongProperty(GoodsPropertyType.StartWorkerTime, 0);
    }
}
