using System.Collections;
using System.Globalization;
using System.Reflection;
using Google.Protobuf;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Manager;
using Hotfix.Engine.Module;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests;

/// <summary>
/// Everything that the running game's modules and entities hold, read by reflection, so that it also covers modules and fields that do not
/// exist yet. Zeros, empty texts and empty lists are left out.
/// </summary>
internal sealed class HeldState
{
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly string _energy = $"(SceneEntity {ScenePropertyType.Power})";

    /// <summary>What every start renews: fields by name, and properties of entities by id. They are not read. New ones belong here, too.</summary>
    private static readonly string[] _renewed =
    [
        // timers, event handles, ids that are not saved, and when something happens next
        "_timer",
        "Timer",
        "_timerHandle",
        "_eventHandles",
        "._entityId",
        "_lastPeriodicSync",
        "PlayerSyncModule._isQuitting",
        "PlayerSyncModule._isAsking",
        "PlayerSyncModule._isNextDemanded",
        "_adPowerCountdownTime",
        "DailyTaskModule._time",
        "DailyAdModule._lastWatchStamp",
        $"(SceneEntity {ScenePropertyType.LastPowerRecoverTime})",
        $"(GoodsEntity {GoodsPropertyType.OderId})",
        $"(GoodsEntity {GoodsPropertyType.OrderRecvTime})",
        // what follows from other values or is fetched anew
        "MailModule._mailList",
        "PlayerModule._userName",
        "PlayerModule._userHeadId",
        "MailModule._simpleMails",
        "ShopModule.MainShopDic",
        ".Desc",
        "_manualItemDic[Advertise].Action",
        "_manualItemDic[Advertise].StateType",
        "_manualItemDic[SecondGift]", // for all the player's gold, at the shop's opening
        ".ManualShopList",
        ".DiamondPrice",
        "RechargeShopModule._curRequireObj",
        "ActivityModule.ActDic[62].State", // a growth fund that has paid all its steps leaves at the next start
        "BadgeModule._triggersAndBuilders",
        "BadgeModule.Tree",
        "InitialGoodsId",
        "NextLevelExp",
        $"(GoodsEntity {GoodsPropertyType.WorkCompleted})",
        ".Slots",
        // offers, hints, waiting spirits and views of this session, and what was reported of it
        "NewSpiritModule._currentSpirits",
        "MainTaskModule._newIds",
        "UniversalTriggerModule.LastWindowAt",
        "UniversalTriggerModule._boardPlaysUntil",
        "BalloonPackageModule._offers",
        "AdGoodsModule._boxToAdGoods",
        "AdGoodsModule._adGoodsInfos",
        "TimeLimitGiftModule.ContentBtn",
        "TimeLimitGiftModule.LoginPopGiftDict",
        "TimeLimitGiftModule._waitOpenGiftQueue",
        "ActivityModule._index",
        "ActivityModule._addTriggerActIds",
        "MergeTipsModule._badMergeCount",
        "NewSpiritModule._spiritPosition",
        "GoodsModule._awaitingRefresh",
        "GoodsModule._shovelledIds",
        "GoodsModule._craftsmenJobs", // a craftsman keeps his seconds until the end of his animation
        $"(GoodsEntity {GoodsPropertyType.QuickManIsWorking})",
        "SceneSwitchModule.IsTravelling",
        "OrderModule._currentSelectOrder",
        "ShopModule._bubble.Id",
        "MaintainModule._currentMaintainEntities",
        ".GiftIdBeingPurchased",
        "PayModule._localOrders",
        "PayModule._purchasing",
        "PayModule.OrderInStore",
        "WaitRefreshEventId",
        "._red",
        ".Type", // of a bubble: one that floats over a window goes to the board
        "KeyView",
        "_actionQueue",
        // a finished lesson stays among the begun ones until its end is announced; cards are drawn anew until one is scratched
        "GuideModule._doingGuideList",
        "GuideModule._doingGuideGroup",
        "GuideModule._isBusy",
        "CardList",
    ];

    /// <summary>By path, such as "PhotoAlbumModule._goodsInfo[1181001].State".</summary>
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);

    /// <summary>What several fields refer to is read once.</summary>
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    private string? this[string path] => _values.GetValueOrDefault(path);

    public HeldState()
    {
        var entities = HotfixApp.Instance().GetEntityManager();
        foreach (var item in entities.GetEntities<GoodsEntity>(EntityType.Goods))
        {
            AddProperties($"Item {item.EntityId}", item);
            if (item.GoodsType != GoodsTypeDef.Castle)
                continue;
            _values.Remove($"Item {item.EntityId}(GoodsEntity {GoodsPropertyType.StartWorkerTime})"); // its round lasts seconds and is not loaded
            _values.Remove($"Item {item.EntityId}(GoodsEntity {GoodsPropertyType.WorkTime})");
        }
        foreach (var island in entities.GetEntities<SceneEntity>(EntityType.Scene))
            AddProperties($"Island {island.SceneId}", island);
        foreach (var module in HotfixApp.Instance().GetModuleManager().GetModules<ModuleBase>())
            if (module is not UniversalTriggerModule) // the queue of windows
                AddFields(module.GetType().Name, module, upTo: typeof(ModuleBase));
    }

    /// <summary>
    /// A line for each value that none of these later states holds as it was left. A start loads one island after the other, and work goes
    /// on there, so a long game is compared with several.
    /// </summary>
    public List<string> DifferencesTo(params IReadOnlyList<HeldState> found) =>
        [
            .. _values
                .Keys.Union(found.SelectMany(state => state._values.Keys))
                .Where(path => !found.Any(state => IsKept(path, state[path])) && !IsNews(path))
                .Select(path => $"{path}: left {this[path]}, found {string.Join(" or ", found.Select(state => state[path]).Distinct())}"),
        ];

    /// <summary>The paths of all values that differ.</summary>
    public IEnumerable<string> ChangesUntil(HeldState later) =>
        _values.Keys.Union(later._values.Keys).Where(path => later[path] != this[path]);

    /// <summary>Energy may also have recovered, by the clock.</summary>
    private bool IsKept(string path, string? found) =>
        found == this[path] || path.EndsWith(_energy, StringComparison.Ordinal) && ToNumber(found) >= ToNumber(this[path]);

    private static int ToNumber(string? value) => int.Parse(value ?? "0", CultureInfo.InvariantCulture);

    /// <summary>
    /// What is only found at a start: the harvest of a crop on an island that was not on screen, a festival that began as the game was closed,
    /// and that an area on Murmur Isle now sends spirits to the main island.
    /// </summary>
    private bool IsNews(string path) =>
        this[path] == null
        && (
            path.Contains(".DropItems.", StringComparison.Ordinal)
            || path.StartsWith("ActivityModule.ActDic[", StringComparison.Ordinal)
            || path == "NewSpiritModule._isUnlockMainSceneViceIslandSprite"
        );

    private void AddFields(string path, object owner, Type upTo)
    {
        for (var type = owner.GetType(); type != upTo; type = type.BaseType!)
            foreach (var field in type.GetFields(Fields))
                Add($"{path}.{NameOf(field)}", field.GetValue(owner));
    }

    private void Add(string path, object? value)
    {
        if (Array.Exists(_renewed, path.EndsWith))
            return;
        switch (value)
        {
            case null or ModuleBase or ClientManager or Delegate or Type or IUniversalTrigger or UniversalTriggerHandler:
                break;
            case GoodsEntity item:
                _values[path] = $"item {item.EntityId}";
                break;
            case SceneEntity island:
                _values[path] = $"island {island.SceneId}";
                break;
            case IMessage row when row.GetType().Namespace!.StartsWith("XlsxConvert", StringComparison.Ordinal):
                _values[path] = row.ToString()!;
                break;
            case PropertyComponent owner:
                AddProperties(path, owner);
                break;
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                    Add($"{path}[{entry.Key}]", entry.Value);
                break;
            case string or IFormattable or bool:
                if (value is not "" && !(value is ValueType && value.Equals(Activator.CreateInstance(value.GetType()))))
                    _values[path] = value.ToString()!;
                break;
            case IEnumerable list:
                int i = 0;
                foreach (object? entry in list)
                    Add($"{path}[{i++}]", entry);
                break;
            case ValueType:
                AddFields(path, value, upTo: typeof(ValueType));
                break;
            default:
                if (IsState(value.GetType()) && _seen.Add(value))
                    AddFields(path, value, upTo: typeof(object));
                break;
        }
    }

    /// <summary>Numbers are masked in memory, with another mask at each start.</summary>
    private void AddProperties(string path, PropertyComponent owner)
    {
        AddFields(path, owner, upTo: typeof(PropertyComponent));
        foreach (var field in typeof(PropertyComponent).GetFields(Fields))
        foreach (int id in ((IDictionary)field.GetValue(owner)!).Keys)
        {
            string property = $"{path}({owner.GetType().Name} {id})";
            Add(property, owner.GetIntProperty(id));
            Add(property, owner.GetLongProperty(id));
            Add(property, owner.GetBooleanProperty(id));
            Add(property, owner.GetStringProperty(id));
        }
    }

    /// <summary>Not the engine's objects, tasks and the like.</summary>
    private static bool IsState(Type type) => type.Assembly == typeof(ModuleBase).Assembly || typeof(IMessage).IsAssignableFrom(type);

    private static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
}
