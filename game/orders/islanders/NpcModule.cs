using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.Modules;

/// <summary>The islanders who have come home, and which of them may take an order. An islander's id is the goods id of the item.</summary>
public sealed class NpcModule : ModuleBase
{
    private const int NoOrder = -1;

    private readonly List<ulong> _npcEntityIds = [];
    private readonly HashSet<int> _npcIds = [];

    public int NpcCount => _npcEntityIds.Count;

    /// <summary>Whether somebody orders again as soon as he has rested.</summary>
    public bool AnyTakesOrders => _npcEntityIds.Exists(IsCompleteCookingTask);

    /// <summary>Registers an islander who was saved with the island.</summary>
    public void AddNewNpc(ulong entityId, int npcId)
    {
        _npcEntityIds.Add(entityId);
        AddNewNpcId(npcId);
    }

    /// <summary>Registers an islander whom a merge has brought home: there may be one more order slot, and the team grows.</summary>
    public void AddNewNpcAndTryToPlaceOrder(ulong entityId, int npcId)
    {
        GetModule<OrderModule>().OnMergeCharacter();
        GetModule<HeroModule>().TryGetHeroEntity(npcId);
        AddNewNpc(entityId, npcId);
        GameEvents.Dispatch(EventIdDef.NpcAdd, npcId);
    }

    public void AddNewNpcId(int npcId) => _npcIds.Add(npcId);

    public bool IsNpcUnlock(int npcId) => _npcIds.Contains(npcId);

    public void SetNpcOrderId(int orderId, ulong entityId)
    {
        if (_npcEntityIds.Contains(entityId))
            GoodsModule.GetGoods(entityId)?.SetIntProperty(GoodsPropertyType.OderId, orderId);
    }

    /// <summary>Frees the islander after the order was collected and starts the cooldown. Cooldowns are not saved.</summary>
    public void CharacterOrderRecv(ulong entityId)
    {
        if (GoodsModule.GetGoods(entityId) is not { } npc)
            return;
        npc.SetIntProperty(GoodsPropertyType.OderId, NoOrder);
        npc.SetLongProperty(GoodsPropertyType.OrderRecvTime, ServerClock.Now);
    }

    /// <summary>Whether the islander's welcome task is done.</summary>
    public bool IsCompleteCookingTask(ulong entityId) =>
        GoodsModule.GetGoods(entityId) is { } npc && GetModule<MainTaskModule>().TaskIsComplete(OrderUtils.GetNpcCookingTask(npc.GoodsId));

    public bool CharacterIsFree(ulong entityId) =>
        IsCompleteCookingTask(entityId)
        && GoodsModule.GetGoods(entityId) is { } npc
        && npc.GetIntProperty(GoodsPropertyType.OderId, NoOrder) < 0
        && ServerClock.Now - npc.GetLongProperty(GoodsPropertyType.OrderRecvTime)
            >= FunctionUtils.GetIntValue(FunctionIdDef.CharacterOrderCoolDownTime);

    public List<ulong> GetFreeCharacter() => _npcEntityIds.FindAll(CharacterIsFree);

    /// <summary>The entity id of any free islander, or 0.</summary>
    public ulong RandomSelectCharacter() => GetFreeCharacter() is { Count: > 0 } free ? free[RandomUtils.Range(0, free.Count)] : 0;

    /// <summary>The goods id of the islander who comes home next, or 0.</summary>
    public int SearchCurrentMergeCharacter() =>
        GameTables.All<ResourcesConf_Npc_Record>().Where(row => !SceneContainerCharacter(row.Npc)).MinBy(row => row.Order)?.Npc ?? 0;

    /// <summary>Asks the board to show keepsakes of an islander, or else what may hold some.</summary>
    public void PointAtKeepsakes(int npcId)
    {
        var trees =
            from round in GameTables.All<ResourcesConf_ResourceTree_Record>()
            where DropUtils.GetCharacterDropIdBySource(DropSourceType.ResourcesTree, round.HeroReward).Count > 0
            select round.ResourcesId;
        var boxes =
            from box in GameTables.All<ResourcesConf_Box_Record>()
            where DropUtils.GetCharacterDropIdBySource(DropSourceType.Box, box.HeroReward).Count > 0
            select box.BoxId;
        var chain = GetModule<PhotoAlbumModule>().FindGoodsIdList(npcId) ?? [];
        List<int> places = [(int)GoodsTypeDef.MineralResBuilding, (int)GoodsTypeDef.Ore, .. boxes, .. trees, .. chain];
        GameEvents.Dispatch(EventIdDef.AddSceneEntityArrow, new DailyTaskFindType(0, places));
    }

    public bool SceneContainerCharacter(int goodsId) =>
        _npcEntityIds.Exists(entityId => GoodsModule.GetGoods(entityId)?.GoodsId == goodsId);
}
