using Clientproto;
using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// The islanders as a team. Their values of each skill (property) add up to a level, and the levels grant the bonuses (attributes) that
/// shorten work and add order slots.
/// </summary>
public sealed class HeroModule : ModuleBase, ISavesState
{
    private readonly Dictionary<int, HeroEntity> _heroEntities = [];
    private readonly Dictionary<int, HeroPropertyCount> _properties = Skills.ToDictionary(type => type, _ => new HeroPropertyCount());
    private readonly Dictionary<NpcAttributeType, HeroAttributeCount> _attributes = Enum.GetValues<NpcAttributeType>()
        .Where(type => type > 0)
        .ToDictionary(type => type, _ => new HeroAttributeCount());
    private List<int> _npcList = [];

    /// <summary>The six skills, in the order in which they are counted and shown.</summary>
    public static IEnumerable<int> Skills => Enumerable.Range(NpcPropertyType.Build, NpcPropertyType.Friend - NpcPropertyType.Build + 1);

    protected override void OnActivate() =>
        _npcList = [.. GameTables.All<NpcConf_Npc_Record>().Where(row => row.Tpys == NpcType.PropertyNpc).Select(row => row.NpcId)];

    [Event(EventIdDef.LoadScenePriority30)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded is { FirstLoad: true, Data.SceneId: SceneDef.MainSceneId })
            InitPropertyCountByServer(loaded.Data.Attrs, loaded.Data.AttrsUp);
    }

    /// <summary>The team's bonuses follow a hero's level whether or not a window is open.</summary>
    [Event(EventIdDef.NpcUpgrade)]
    public void OnHeroUpgrade(IEvent e)
    {
        if (!e.TryGetContext<HeroUpgradeContext>(out var upgrade) || !_heroEntities.ContainsKey(upgrade.NpcId))
            return;
        foreach (int propertyType in upgrade.PropertyChangeDic.Keys)
            ReCountProperty(propertyType);
    }

    public void Save(SetData state)
    {
        SavePropertyCountToServer(state.Scene.Attrs);
        SaveAttributeCountToServer(state.Scene.AttrsUp);
    }

    /// <summary>How many heroes the game has, at home or not.</summary>
    public int GetNpcCount() => _npcList.Count;

    public int GetNpcId(int index) => index >= 0 && index < _npcList.Count ? _npcList[index] : -1;

    public int FindUnlockedNpcIndex() => _npcList.FindIndex(IsNpcUnlocked);

    public bool IsNpcUnlocked(int npcId) => GetModule<NpcModule>().IsNpcUnlock(npcId);

    /// <summary>Creates the hero at level 1 if there is no record yet. Null for an id that the table does not have.</summary>
    public HeroEntity? TryGetHeroEntity(int npcId)
    {
        if (_heroEntities.TryGetValue(npcId, out var hero))
            return hero;
        hero = CreateHero(new(npcId, 1, 0));
        ReCountAllProperty();
        return hero;
    }

    public int GetHeroProperty(int npcId, int propertyType) => TryGetHeroEntity(npcId)?.GetValue(propertyType) ?? 0;

    /// <summary>The level and experience that are saved with an islander's item.</summary>
    public ItemHero ExportHero(int npcId) =>
        new() { Level = GetHeroProperty(npcId, NpcPropertyType.Level), Exp = GetHeroProperty(npcId, NpcPropertyType.Exp) };

    /// <summary>Restores a hero without recounting, because the team's levels are restored from the save as well.</summary>
    public void InitHeroEntityByServer(int npcId, ItemHero? hero)
    {
        if (hero != null)
        {
            CreateHero(new(npcId, hero.Level, hero.Exp));
            return;
        }
        Logger.Warning(LogTagDef.Game, "InitHeroEntityByServer ItemHero is null!NpcId:{0}", npcId);
        TryGetHeroEntity(npcId);
    }

    public HeroPropertyCount? GetPropertyCount(int propertyType) => _properties.GetValueOrDefault(propertyType);

    public HeroAttributeCount? GetAttributeCount(NpcAttributeType attributeType) => _attributes.GetValueOrDefault(attributeType);

    public void ReCountAllProperty()
    {
        foreach (int propertyType in Skills)
            ReCountProperty(propertyType);
    }

    /// <summary>Adds up one skill over all heroes, finds its level and updates the bonuses that it grants.</summary>
    public void ReCountProperty(int propertyType)
    {
        if (GetPropertyCount(propertyType) is not { } count)
            return;
        int total = _heroEntities.Values.Sum(hero => hero.GetValue(propertyType));
        int level = 0,
            oldLevel = count.Level;
        while (GetPropertyNextLevelExp(propertyType, level) is > 0 and var needed && total >= needed)
        {
            if (NpcUtils.GetAttributeRecord(propertyType, ++level) == null)
                return;
        }
        if (!SetPropertyCountByServer(propertyType, level, GetPropertyNextLevelExp(propertyType, level) > 0 ? total : 0))
            return;
        ReCountAttribute(count);
        if (level == oldLevel)
            return;
        GetModule<OrderModule>().OnCookingLevelUp(propertyType, level);
        GameEvents.Dispatch(EventIdDef.HeroAttributeLevelUp, (propertyType, level, oldLevel));
    }

    /// <summary>False for a skill or a level that the table does not have.</summary>
    public bool SetPropertyCountByServer(int propertyType, int level, int exp)
    {
        if (GetPropertyCount(propertyType) is not { } count || NpcUtils.GetAttributeRecord(propertyType, level) == null)
            return false;
        count.SetProperty(level, exp, GetPropertyNextLevelExp(propertyType, level));
        count.SetBonuses(GetRowsUpTo(propertyType, level));
        return true;
    }

    /// <summary>The total points needed to pass a level; 0 at the top level.</summary>
    public int GetPropertyNextLevelExp(int propertyType, int level)
    {
        var rows = GetRowsUpTo(propertyType, level);
        return rows.Exists(row => row.Exp < 1) ? 0 : rows.Sum(row => row.Exp);
    }

    /// <summary>For the developer console.</summary>
    public bool GMSetPropertyCount(int propertyType, int level)
    {
        if (!SetPropertyCountByServer(propertyType, level, 0))
            return false;
        ReCountAttribute(_properties[propertyType]);
        return true;
    }

    public void SavePropertyCountToServer(IDictionary<int, Attr> properties)
    {
        properties.Clear();
        foreach (int propertyType in Skills)
            properties[propertyType] = GetPropertyCountByServer(propertyType);
    }

    /// <summary>Only the main island keeps the bonuses; elsewhere the map stays as it is.</summary>
    public void SaveAttributeCountToServer(IDictionary<int, int> attributes)
    {
        if (GetModule<SceneModule>().CurrentSceneId != SceneDef.MainSceneId)
            return;
        attributes.Clear();
        foreach (var attribute in _attributes.Values.Where(attribute => attribute.AttributeType > 0))
            attributes[(int)attribute.AttributeType] = attribute.AttributeUp;
    }

    private Attr GetPropertyCountByServer(int propertyType) =>
        new() { Level = _properties[propertyType].Level, Exp = _properties[propertyType].Exp };

    private void InitPropertyCountByServer(IReadOnlyDictionary<int, Attr> attrs, IReadOnlyDictionary<int, int> attrsUp)
    {
        foreach (var (propertyType, saved) in attrs)
            if (!SetPropertyCountByServer(propertyType, saved.Level, saved.Exp))
                Logger.Error(LogTagDef.Game, "InitPropertyCountByServer cannot init HeroPropertyCount!");
        foreach (var (attributeType, up) in attrsUp)
            GetAttributeCount((NpcAttributeType)attributeType)?.SetAttribute((NpcAttributeType)attributeType, up);
    }

    /// <summary>Each bonus that this skill grants becomes the sum over all skills that grant it.</summary>
    private void ReCountAttribute(HeroPropertyCount changed)
    {
        var slots = _properties.Values.SelectMany(count => count.Slots).ToList();
        foreach (var type in changed.Slots.Select(slot => slot.AttributeType))
            GetAttributeCount(type)?.SetAttribute(type, slots.Where(slot => slot.AttributeType == type).Sum(slot => slot.AttributeUp));
    }

    private HeroEntity? CreateHero(HeroEntityContext context) =>
        HotfixApp.Instance().GetEntityManager().CreateEntity<HeroEntity>(context) is { } hero ? _heroEntities[context.NpcId] = hero : null;

    private static List<NpcConf_Attribute_Record> GetRowsUpTo(int propertyType, int level) =>
        [
            .. Enumerable
                .Range(0, Math.Max(0, level + 1))
                .Select(each => OrderUtils.GetAttributeLevelConfig(propertyType, each))
                .OfType<NpcConf_Attribute_Record>(),
        ];
}
