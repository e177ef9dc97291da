namespace Hotfix.Game.Modules;

/// <summary>Crops ripen, are harvested a fixed number of times and then turn into their next goods.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Rolls the harvest into the crop's pending drops.</summary>
    public void CropRiping(GoodsEntity crop)
    {
        if (crop.GoodsType != GoodsTypeDef.FruitTrees)
        {
            Logger.Error(LogTagDef.View, "This Goods Not Can Crop,goodsId:{0}", crop.GoodsId);
            return;
        }
        crop.SetGoodsDrop(GoodsUtils.GetCropRipingClientDropItems(crop));
        if (crop.HasDrops())
            PlaySoundById(SoundIdDef.GoodsCanHarvest);
        else
            CropRipingCollection(crop); // an empty harvest counts as collected, or the bed would ripen again at once
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, crop.EntityId);
    }

    /// <summary>
    /// Counts a harvest once all its drops lie on the board, then starts the next growth or replaces the crop. A growing crop has no drop list,
    /// a picked one an empty list; the clock could not tell them apart, because it can be set back.
    /// </summary>
    public void CropRipingCollection(GoodsEntity crop)
    {
        if (IsGone(crop) || crop.DropItems?.IsEmpty() != true)
            return;
        crop.DropItems = null;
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
