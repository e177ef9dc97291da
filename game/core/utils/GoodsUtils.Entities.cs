using Clientproto;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Permanent;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Common.Utils;

/// <summary>The rewards and drops of items on the board, and their saved record.</summary>
public static partial class GoodsUtils
{
    /// <summary>
    /// Returns the resources that collecting an item pays, or null when it cannot be collected. Wands pay coins once no fog is left.
    /// </summary>
    public static List<ResourcesContext>? GetGoodsCollectionReward(GoodsEntity entity)
    {
        int quantity = entity.GetIntProperty(GoodsPropertyType.Quantity);
        if (entity.GoodsType == GoodsTypeDef.MagicWand && !HotfixApp.GetModule<AreaModule>().NeedsLight)
            return [new(ResourceType.Gold, quantity * FunctionUtils.GetTruncatedValue(FunctionIdDef.GoldPerLight))];
        if (GoodsDef.GoodsTypeToResourceType.TryGetValue(entity.GoodsType, out var resource))
            return [new(resource, quantity)];
        Logger.Error(LogTagDef.View, "This Collection Not Deal,GoodsType:{0},goodsId:{1}", entity.GoodsType, entity.GoodsId);
        return null;
    }

    /// <summary>Rolls the harvest of a ripe crop.</summary>
    public static List<GoodsDropItem> GetCropRipingClientDropItems(GoodsEntity entity)
    {
        string text = entity.GetStringProperty(GoodsPropertyType.HarvestableDrop);
        var drops = DropUtils.ParseRewardString(text);
        if (text.Length == 0)
            Logger.Error(LogTagDef.View, "this Crop Not Drop,goodsId:{0}", entity.GoodsId);
        else if (drops.Count == 0)
            Logger.Error(LogTagDef.View, "this Crop Not Drop Error,goodsId:{0}", entity.GoodsId);
        return DropUtils.GetDropRewardItems(drops);
    }

    /// <summary>Returns the drop ids of a box that opens by itself. After the island's finale it gives only money.</summary>
    public static List<int> GetAutoTreasureBoxDropIds(GoodsEntity entity, int sceneId)
    {
        if (GetBox(entity) is not { } box)
            return [];
        if (!GameTables.Reader.TryGetRecord<SceneConf_Scene_Record>("Scene", sceneId, out _))
        {
            Logger.Error(LogTagDef.Config, "Reader Scene Config Failed, SceneId:{0}", sceneId);
            return [];
        }
        bool isOver = HotfixApp.GetModule<SceneFinallyModule>().GetSceneFinally();
        return [.. IfSet(isOver ? 0 : box.Reward), .. IfSet(box.MoneyReward)];
    }

    /// <summary>Drop ids of a box or a bag.</summary>
    public static List<int> GetRewardsBoxOrBagDropIds(GoodsEntity entity)
    {
        if (GetBox(entity) is not { } box)
            return [];
        var source = entity.GoodsType == GoodsTypeDef.TreasureBox ? DropSourceType.Box : DropSourceType.CropsPackage;
        return
        [
            .. IfSet(box.Reward),
            .. IfSet(box.MoneyReward),
            .. box.HeroReward > 0 ? DropUtils.GetCharacterDropIdBySource(DropSourceType.Box, box.HeroReward) : [],
            .. box.CropsReward > 0 ? DropUtils.GetCropDropBySourcesType(source, box.CropsReward) : [],
            .. box.SubIsland > 0 ? DropUtils.GetSubLandDropBySourcesType(source, box.SubIsland) : [],
            .. box.SubIsland1 > 0 ? DropUtils.GetSubLandDropBySourcesType(source, box.SubIsland1) : [],
            .. box.SubIsland2 > 0 ? DropUtils.GetSubLandDropBySourcesType(source, box.SubIsland2) : [],
        ];
    }

    /// <summary>Adds the experience and gold for making the item. Festival islands give no experience.</summary>
    public static void GetEntityResourceAddEventContexts(GoodsEntity entity, int sceneId, ResourceAddEventContext context) =>
        GetResourcesAddEffectContext(
            context,
            entity.EntityId,
            exp: SceneDef.IsActivityScene(sceneId) ? 0 : entity.GetIntProperty(GoodsPropertyType.Exp),
            gold: entity.GetIntProperty(GoodsPropertyType.Gold)
        );

    /// <summary>Adds an entry with the resources that fly out of one item. Amounts below 1 are left out.</summary>
    public static void GetResourcesAddEffectContext(
        ResourceAddEventContext context,
        ulong entityId,
        int exp = 0,
        int gold = 0,
        int power = 0,
        int diamond = 0,
        int key = 0,
        int castleExp = 0,
        int maintainScore = 0,
        int ticketLow = 0,
        int ticketMiddle = 0,
        int ticketHigh = 0
    )
    {
        ResourcesContext[] all =
        [
            new(ResourceType.Exp, exp),
            new(ResourceType.Gold, gold),
            new(ResourceType.Power, power),
            new(ResourceType.Diamond, diamond),
            new(ResourceType.Key, key),
            new(ResourceType.CastleExp, castleExp),
            new(ResourceType.MaintainScore, maintainScore),
            new(ResourceType.TicketLow, ticketLow),
            new(ResourceType.TicketMiddle, ticketMiddle),
            new(ResourceType.TicketHigh, ticketHigh),
        ];
        context.ResourceAddContexts.Add(new(entityId, [.. all.Where(resource => resource.ResourcesCount > 0)]));
    }

    /// <summary>The tip that tells how to merge the item. Of an islander there is only one, however many keepsakes are merged.</summary>
    public static GoodsMergeTipsContext CreateTipContextByEntity(GoodsEntity entity) =>
        new(
            LocalizationUtils.GetLocalizedText("ID_TIPS_MERGE"),
            entity.GetIntProperty(GoodsPropertyType.NextId) is > 0 and var next && GetGoodsType(next) == GoodsTypeDef.Character
                ? ""
                : LocalizationUtils.GetLocalizedText("ID_TIPS_MERGE_NUMBER"),
            entity.GoodsId
        );

    /// <summary>Returns the item's saved record, from which an equal entity can be created.</summary>
    public static Item ExportServerDataFromGoodsEntity(GoodsEntity entity) =>
        new()
        {
            Index = entity.GoodsIndex,
            Id = entity.GoodsId,
            PosList = { entity.CalculateOccupiedPositions().Select(CombinePositionToServerFormat) },
            Building = entity.ExportItemBuilding(),
            CastleFoundation = entity.ExportItemCastleFoundation(),
            Castle = entity.ExportItemCastle(),
            Tree = entity.ExportItemTree(),
            FastWorker = entity.ExportFastWorker(),
            MineResource = entity.ExportMinerResources(),
            Ids = { entity.ExportGoodsDropItems() },
            Dropped = entity.GetBooleanProperty(GoodsPropertyType.AutoDropped),
            Exhibition = entity.ExportItemExhibition(),
            Artwork = entity.ExportArtwork(),
        };

    private static ResourcesConf_Box_Record? GetBox(GoodsEntity entity)
    {
        if (GameTables.Reader.TryGetRecord<ResourcesConf_Box_Record>("BoxId", entity.GoodsId, out var box))
            return box;
        Logger.Error(LogTagDef.Config, "Reader Box Config Failed,GoodsId:{0}", entity.GoodsId);
        return null;
    }

    private static int[] IfSet(int dropId) => dropId > 0 ? [dropId] : [];
}
