namespace Hotfix.Game.Modules;

/// <summary>Beds ripen, are harvested a number of times and leave something behind.</summary>
public sealed partial class GoodsModule
{
    /// <summary>The time has come: the bed holds its harvest.</summary>
    public void CropRiping(GoodsEntity crop)
    {
        if (crop.GoodsType != GoodsTypeDef.FruitTrees)
        {
            Logger.Error(LogTagDef.View, "This Goods Not Can Crop,goodsId:{0}", crop.GoodsId);
            return;
        }
        crop.SetGoodsDrop(GoodsUtils.GetCropRipingClientDropItems(crop));
        PlaySoundById(SoundIdDef.GoodsCanHarvest);
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, crop.EntityId);
    }

    /// <summary>The harvest counts when all of it lies on the board.</summary>
    public void CropRipingCollection(GoodsEntity crop)
    {
        if (HasDrops(crop))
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
        if (
            _heroModule.GetAttributeCount(NpcAttributeType.Plant) is { AttributeUp: >= 1 } hero
            && GoodsUtils.GetGoodsConfig(crop.GoodsId) is { } row
        )
            crop.SetIntProperty(GoodsPropertyType.MaturityTime, hero.GetSubTime(row.HarvestTime));
        crop.SetLongProperty(GoodsPropertyType.MaturityStartTimes, ServerClock.Now);
        crop.SetIntProperty(GoodsPropertyType.HarvestTimes, harvests);
    }

    private static bool HasDrops(GoodsEntity entity) => entity.DropItems is { } drops && !drops.IsEmpty();

    /// <summary>Experience flies out of an item.</summary>
    private void GrantExp(GoodsEntity from, int exp, int effectDelay)
    {
        _sceneModule.AddSceneResources(ResourceType.Exp, exp, 1300, _sceneModule.CurrentScene, true);
        PlayResourcesAddAnimation(from.EntityId, exp: exp, delay: effectDelay);
    }
}
