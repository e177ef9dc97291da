namespace Hotfix.Game.Modules;

/// <summary>Crops ripen, are harvested a fixed number of times and then turn into their next goods.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Rolls the harvest into the crop's pending drops. A crop that is finished early is due from now on.</summary>
    public void CropRiping(GoodsEntity crop)
    {
        if (crop.GoodsType != GoodsTypeDef.FruitTrees)
        {
            Logger.Error(LogTagDef.View, "This Goods Not Can Crop,goodsId:{0}", crop.GoodsId);
            return;
        }
        long start = ServerClock.Past(crop.GetLongProperty(GoodsPropertyType.MaturityStartTimes));
        long grown = ServerClock.Now - start;
        crop.SetLongProperty(GoodsPropertyType.MaturityStartTimes, start);
        crop.SetIntProperty(GoodsPropertyType.MaturityTime, (int)Math.Min(crop.GetIntProperty(GoodsPropertyType.MaturityTime), grown));
        crop.SetGoodsDrop(GoodsUtils.GetCropRipingClientDropItems(crop));
        if (crop.HasDrops())
            PlaySoundById(SoundIdDef.GoodsCanHarvest);
        else
            CropRipingCollection(crop); // an empty harvest counts as collected, or the bed would ripen again at once
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, crop.EntityId);
    }

    /// <summary>Counts a harvest once all its drops lie on the board, then starts the next growth or replaces the crop.</summary>
    public void CropRipingCollection(GoodsEntity crop)
    {
        long ripeAt = crop.GetLongProperty(GoodsPropertyType.MaturityStartTimes) + crop.GetIntProperty(GoodsPropertyType.MaturityTime);
        if (IsGone(crop) || crop.HasDrops() || ServerClock.Now < ripeAt)
            return;
        GrantExp(crop, crop.GetIntProperty(GoodsPropertyType.HarvestExp), effectDelay: 300);
        GameEvents.Dispatch(EventIdDef.GoodsHarvest, crop);
        int harvests = crop.GetIntProperty(GoodsPropertyType.HarvestTimes) + 1;
        if (harvests >= crop.GetIntProperty(GoodsPropertyType.MaturityTimes))
        {
            ReplaceBy(crop, crop.GetIntProperty(GoodsPropertyType.NextId));
            GameEvents.Dispatch(EventIdDef.GoodsHarvestFinished, crop);
            return;
        }
        // The time is read from the table again, because a video shortens only one growth.
        int seconds = GoodsUtils.GetGoodsConfig(crop.GoodsId)?.HarvestTime ?? 0;
        if (_heroModule.GetAttributeCount(NpcAttributeType.Plant) is { AttributeUp: >= 1 } hero)
            seconds = hero.GetSubTime(seconds);
        crop.SetIntProperty(GoodsPropertyType.MaturityTime, seconds);
        crop.SetLongProperty(GoodsPropertyType.MaturityStartTimes, ServerClock.Now);
        crop.SetIntProperty(GoodsPropertyType.HarvestTimes, harvests);
    }
}
