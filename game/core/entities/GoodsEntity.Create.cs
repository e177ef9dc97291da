using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Entities;

public sealed partial class GoodsEntity
{
    public override bool InitializeProperties(object? context)
    {
        if (context is not GoodsEntityContext { Row: { } row } made)
            return false;
        if (made.Data is { PosList.Count: 0 })
        {
            Logger.Error(LogTagDef.Game, "Item {0} of goods {1} has no place", made.Data.Index, made.GoodsId);
            return false;
        }
        Location = made.Location;
        if (made.Data is { Ids.Count: > 0 } saved)
            DropItems = new(saved.Ids);
        SetPropertiesOfKind(row);
        SetProgress(made);
        SetWork(row, made);
        LoadCrop(row);
        LoadExchange(row);
        LoadMine(made);
        _goodsIndex = made.Data is { Index: > 0 } known ? known.Index : _indexGenerator.CurrendId;
        return true;
    }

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

    private void SetProgress(GoodsEntityContext made)
    {
        SetIntProperty(GoodsPropertyType.RemainingFellingTimes, made.MineResource.DigCount);
        SetIntProperty(GoodsPropertyType.MaturityTime, made.Tree.Interval);
        SetLongProperty(GoodsPropertyType.MaturityStartTimes, made.Tree.LastCollectTime);
        SetIntProperty(GoodsPropertyType.HarvestTimes, made.Tree.CollectTimes);
        SetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber, made.CastleFoundation.Num);
        SetLongProperty(GoodsPropertyType.CastleRecvTime, made.Castle.RecvTime);
        SetIntProperty(GoodsPropertyType.CastleLevel, made.Castle.Stage);
        SetIntProperty(GoodsPropertyType.CastleExp, made.Castle.Exp);
        SetIntProperty(GoodsPropertyType.CastleRecvIntervalTime, made.Castle.Interval);
        SetIntProperty(GoodsPropertyType.ExhibitionLevel, made.Exhibition.Level);
        SetLongProperty(GoodsPropertyType.ExhibitionLastRecvTime, made.Exhibition.RecvTime);
        SetIntProperty(GoodsPropertyType.ExhibitionRecvInterval, made.Exhibition.Interval);
        SetIntProperty(GoodsPropertyType.HasReward, made.Exhibition.HasReward);
        SetLongProperty(GoodsPropertyType.LastMaintainTime, made.Artwork.MaintainTime);
        SetBooleanProperty(GoodsPropertyType.AutoDropped, made.Data?.Dropped ?? false);
        if (GoodsType == GoodsTypeDef.Craftsman)
            SetIntProperty(GoodsPropertyType.QuickManWorkTime, made.FastWorker.Seconds);
    }

    /// <summary>What counts as done follows from the times: a job that waits for its start is done. Begun work on a site or tree is completed by the rules once the board is open.</summary>
    private void SetWork(GoodsConf_Goods_Record row, GoodsEntityContext made)
    {
        var dig = made.MineResource;
        bool isIdle = dig.NeedTime == 0 || dig.StartTime < 1;
        switch (GoodsType)
        {
            case GoodsTypeDef.ResourcesTree:
                bool isBare = GetBooleanProperty(GoodsPropertyType.AutoDropped); // the last round gave nothing
                SetBooleanProperty(GoodsPropertyType.IsTipsNextGoods, isBare);
                SetWork(dig.NeedTime, dig.StartTime, dig.StartTime < 1 || HasDrops() || isBare);
                break;
            case GoodsTypeDef.Ore:
                SetWork(dig.NeedTime, dig.StartTime, isIdle || ServerClock.Now >= dig.StartTime + dig.NeedTime);
                break;
            case GoodsTypeDef.MineralResBuilding:
                SetWork(dig.NeedTime, dig.StartTime, dig.StartTime < 1);
                break;
            case GoodsTypeDef.GrayBuilding:
                SetWork(made.Building.Interval, made.Building.BuildTime, false);
                break;
            case GoodsTypeDef.Advertise:
                SetWork(made.Building.Interval, made.Building.BuildTime < 1 ? ServerClock.Now : made.Building.BuildTime, true);
                break;
            default:
                SetWork(row.MergeTime, 0, true);
                break;
        }
    }

    private void SetWork(int seconds, long start, bool completed)
    {
        SetIntProperty(GoodsPropertyType.WorkTime, seconds);
        SetLongProperty(GoodsPropertyType.StartWorkerTime, start);
        SetBooleanProperty(GoodsPropertyType.WorkCompleted, completed);
    }

    /// <summary>A ripe crop holds its harvest. One that was saved half picked keeps the rest and gets no second one.</summary>
    private void LoadCrop(GoodsConf_Goods_Record row)
    {
        if (GoodsType != GoodsTypeDef.FruitTrees || HasDrops() || row.HarvestDrop.Length == 0)
            return;
        long start = GetLongProperty(GoodsPropertyType.MaturityStartTimes);
        if (start < 1 || ServerClock.Now >= start + GetIntProperty(GoodsPropertyType.MaturityTime))
            SetGoodsDrop(DropUtils.GetDropRewardItems(row.HarvestDrop));
    }

    private void LoadExchange(GoodsConf_Goods_Record row)
    {
        if (row.ExChangeDrop.Length > 0)
            ExchangeDropItems = new(DropUtils.GetDropRewardItems(row.ExChangeDrop));
        ExchangeResourceRewards = row.ExChange;
    }

    private void LoadMine(GoodsEntityContext made)
    {
        if (GoodsType == GoodsTypeDef.Ore)
            UpdateMineralProperty(made.MineResource.Star, made.MineResource.Level);
        else if (GoodsType == GoodsTypeDef.MineralResBuilding)
            UpdateBuildMineralProperty(made.Building.Star, made.Building.Level, needWorkTime: false);
    }

    public void UpdateMineralProperty(int star, int stage)
    {
        SetIntProperty(GoodsPropertyType.MineralResourcesLevel, star);
        SetIntProperty(GoodsPropertyType.MineralResourcesStage, stage);
        if (GoodsUtils.GetMineralStarRecode(GoodsId, star, stage) is { } mine)
            SetIntProperty(GoodsPropertyType.FellingTimes, mine.MiningTimes);
    }

    /// <summary>If asked, or when it has no building time yet, it takes that of its star and stage and waits for its start.</summary>
    public void UpdateBuildMineralProperty(int star, int stage, bool needWorkTime)
    {
        SetIntProperty(GoodsPropertyType.MineralResourcesLevel, star);
        SetIntProperty(GoodsPropertyType.MineralResourcesStage, stage);
        if (
            !needWorkTime && GetIntProperty(GoodsPropertyType.WorkTime) >= 1
            || GoodsUtils.GetMineralBuildingRecord(GoodsId, star, stage) is not { } building
        )
            return;
        SetIntProperty(GoodsPropertyType.WorkTime, building.Time);
        SetLongProperty(GoodsPropertyType.StartWorkerTime, 0);
    }
}
