/*
 * Maps each command key to a delegate that receives the whole token array. Commands with plain
 * integer parameters are wrapped by WithInts or Run, which parse the numbers before the action
 * starts; the others read their tokens themselves, some through ParseLenient. Results go back as a
 * bool, with the text left in the shared message by Accept or Refuse. The actions work through
 * other modules or by dispatching game events.
 */
using System.Globalization;
using Clientproto;
using GameEngine;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Modules;

// The command table, argument parsing, and all commands except those of the clock.
public sealed partial class GMModule
{
    private static SceneModule Island => GetModule<SceneModule>();
    private static GoodsModule Goods => GetModule<GoodsModule>();

    /// <summary>
    /// Called once, from the constructor. The lambdas look up their modules only when a command
    /// runs, not while the table is built. Keys are case-sensitive, and because entries are set
    /// through the indexer, a repeated key would silently replace the earlier one.
    /// </summary>
    private Dictionary<string, Command> CreateCommands() =>
        new()
        {
            ["ssl"] = Run(1, n => SetSceneLevel(n[0])),
            ["ssk"] = Run(1, n => SetSceneKey(n[0])),
            ["am"] = Run(2, n => GameEvents.Dispatch(EventIdDef.MaterialAdd, new MaterialObj(n[0], n[1]))),
            ["aexp"] = Run(1, n => Island.AddSceneResources(exp: n[0], power: 0, worker: 0, key: 0, delayTime: 0)),
            ["adr"] = WithInts(2, n => AddResource((ResourceType)n[0], n[1])),
            ["dm"] = Run(2, n => GameEvents.Dispatch(EventIdDef.MaterialSub, new MaterialObj(n[0], n[1]))),
            ["ag"] = WithInts(2, n => AddGoods(n[0], n[1])),
            ["tar"] = Run(1, n => RandomUtils.TestRandom((ulong)n[0])),
            ["tbr"] = Run(3, n => RandomUtils.TestRandomBetween((ulong)n[0], n[1], n[2])),
            ["adp"] = Run(1, n => Island.AddSceneResources(ResourceType.Power, n[0], 0, null, sendEvent: true)),
            ["adm"] = Run(2, n => GetModule<MaterialModule>().AddMaterial(n[0], n[1])),
            ["ads"] = Run(0, _ => GameEvents.Dispatch(EventIdDef.AppearSpirit, GetModule<NewSpiritModule>().GetSpirits())),
            ["pch"] = Run(
                2,
                n => GetModule<PayModule>().Purchase((EmShopType)n[0], n[1], ShippingExtraData.Default).Forget(),
                "Purchasing.."
            ),
            ["hpl"] = SetHeroPropertyLevel,
            ["tnp"] = Run(3, n => GameEvents.Dispatch(EventIdDef.RecipeUnLocked, n.ToList()), "Success"),
            ["rpl"] = RunPlot,
            ["rg"] = WithInts(1, n => RunGuide(n[0])),
            ["sst"] = SetServerTime,
            ["gst"] = _ => ShowServerTime(),
            ["rst"] = Run(0, _ => Network.ResetStampOffset()),
            ["aom"] = WithInts(1, n => ShiftServerTime(n[0] * TimeSpan.SecondsPerMinute)),
            ["aoh"] = WithInts(1, n => ShiftServerTime(n[0] * TimeSpan.SecondsPerHour)),
            ["aod"] = WithInts(1, n => ShiftServerTime(n[0] * TimeSpan.SecondsPerDay)),
            ["rgs"] = RemoveGoods,
            ["sup"] = Run(1, n => Island.SubtractionResources(ResourceType.Power, n[0])),
            ["ada"] = AddActivityProgress,
            ["cmk"] = CreateMysteryKeys,
            ["rad"] = Run(0, _ => ResetAds()),
            ["sui"] = SetUiState,
            ["mg"] = MergeBoard,
        };

    /// <summary>Makes a command that takes <paramref name="count"/> integers and sets its own result message.</summary>
    private Command WithInts(int count, Func<int[], bool> run) =>
        tokens =>
        {
            int[] numbers = new int[count];
            // Token 0 is the key, so parameter i is token i + 1. The action runs only after all
            // numbers have parsed: "ag 5" fails with the count error and "ag 5 x" with the content
            // error. Surplus tokens are ignored.
            for (int i = 0; i < count; i++)
                if (!TryParseInt(i + 1, tokens, out numbers[i]))
                    return false;
            return run(numbers);
        };

    /// <summary>
    /// Makes a command that takes <paramref name="count"/> integers and always succeeds. Its default message is its key and "OK".
    /// </summary>
    private Command Run(int count, Action<int[]> run, string? answer = null) =>
        tokens =>
            WithInts(
                count,
                numbers =>
                {
                    run(numbers);
                    // Set after the action returns. For an action that only starts a task, such as
                    // "pch", the message therefore reports the start and not the outcome.
                    return Accept(answer ?? $"{tokens[0]} OK");
                }
            )(tokens);

    /// <summary>
    /// Refuse returns false, so it can stand as the right side of "||": it sets the message and the
    /// result at once. On failure the value is 0.
    /// </summary>
    private bool TryParseInt(int index, string[] tokens, out int value)
    {
        value = 0;
        return index >= tokens.Length
            ? Refuse(ParameterCountError)
            : int.TryParse(tokens[index], out value) || Refuse(ParameterContentError);
    }

    /// <summary>Also accepts "3.0" and "1e3".</summary>
    private static int? ParseLenient(string? token) =>
        int.TryParse(token, NumberStyles.Float, CultureInfo.InvariantCulture, out int value) ? value : null;

    private static void SetSceneLevel(int level)
    {
        // The old level must be read before the property is overwritten, as both the reward and
        // the event need it.
        var (sceneId, oldLevel) = (Island.CurrentSceneId, Island.CurrentLevel);
        // Out-of-range input is moved to the nearest valid level, so "ssl 0" sets level 1.
        level = Math.Clamp(level, 1, LevelUtils.GetLevelMax(sceneId));
        Island.CurrentScene!.SetIntProperty(ScenePropertyType.Level, level);
        // Only a rise pays rewards; an equal or lower level loops over an empty list.
        foreach (var (type, amount) in level > oldLevel ? LevelUtils.GetUpgradeReward(sceneId, level, oldLevel) : [])
            Purse.Add(type, amount, sendEvent: false);
        GameEvents.Dispatch(EventIdDef.SceneLevelChange, (sceneId, level, oldLevel));
    }

    private static void SetSceneKey(int count)
    {
        // Replaces the key count instead of adding to it.
        Island.CurrentScene!.SetIntProperty(ScenePropertyType.Key, count);
        GameEvents.Dispatch(EventIdDef.SceneKeyChange);
    }

    private bool AddResource(ResourceType type, int amount)
    {
        // A cast from int to an enum accepts any number, so the type is compared with the
        // permitted ones before it reaches the purse.
        if (
            type
            is not (
                ResourceType.Diamond
                or ResourceType.Gold
                or ResourceType.Power
                or ResourceType.Key
                or ResourceType.TicketLow
                or ResourceType.TicketMiddle
                or ResourceType.TicketHigh
            )
        )
            return Refuse($"不支持的资源类型: {(int)type}");
        Purse.Add(type, amount);
        return Accept("adr OK");
    }

    private bool AddGoods(int goodsId, int count)
    {
        // An unknown id is refused before anything is placed; the record also supplies the size
        // for the search below.
        if (!GameTables.Reader.TryGetRecord<GoodsConf_Goods_Record>("Id", goodsId, out var goods))
            return Refuse(ParameterContentError);
        // Space is searched anew for each item. With room for three, "ag" with a count of 5 places
        // three and then refuses, and those three stay. A count of zero or less places nothing and
        // succeeds.
        for (int i = 0; i < count; i++)
        {
            if (!Goods.FindEmptySpace(goods.Size, out var cell))
                return Refuse("Failed: Not enough space!");
            Goods.AddSingleGoods(goodsId, cell, isPlayAppearAnim: true);
        }
        return Accept("ag OK");
    }

    /// <summary>The property is given by its name or its number.</summary>
    private bool SetHeroPropertyLevel(string[] tokens)
    {
        if (tokens.Length < 2)
            return Refuse(ParameterCountError);
        if (!int.TryParse(tokens[1], out int property))
        {
            // A token that is no number is looked up, case-sensitively, as a public constant.
            // GetRawConstantValue returns the plain number even for an enum member, which lets the
            // int pattern match.
            if (typeof(NpcPropertyType).GetField(tokens[1])?.GetRawConstantValue() is not int named)
                return false;
            property = named;
        }
        // The level is parsed first, so a missing or malformed one is refused with its own message
        // and the hero module is not called.
        return TryParseInt(2, tokens, out int level)
            && (GetModule<HeroModule>().GMSetPropertyCount(property, level) ? Accept("Success") : Refuse("Fail"));
    }

    private bool RunPlot(string[] tokens)
    {
        if (!TryParseInt(1, tokens, out int plotId))
            return false;
        // The start node is optional: a missing or unreadable second parameter falls back to the
        // first node.
        GetModule<PlotModule>().EnterPlot(plotId, int.TryParse(tokens.ElementAtOrDefault(2), out int node) ? node : PlotModule.FirstNodeId);
        // ExecCommand clears this flag before it runs the command, so the value set here is still
        // there when the console checks it.
        NeedToClose = true;
        return Accept("Success");
    }

    private static bool RunGuide(int groupId)
    {
        // Only starts the guide; the command returns without waiting for its end.
        GetModule<GuideModule>().RunGuidGroup(groupId).Forget();
        return true;
    }

    /// <summary>Reads ids as doubles: in single precision those above 16 million would name other goods.</summary>
    private bool RemoveGoods(string[] tokens)
    {
        List<int> goodsIds = [];
        // All tokens are read before anything is removed, so one bad id refuses the whole line.
        // The cast drops fractions: "12.9" means id 12.
        foreach (string token in tokens.Skip(1))
            if (double.TryParse(token, CultureInfo.InvariantCulture, out double id))
                goodsIds.Add((int)id);
            else
                return Refuse(ParameterContentError);
        if (goodsIds.Count == 0)
            return Refuse("No goods to remove");
        Goods.RemoveGoods(goodsIds);
        return Accept("rgs OK");
    }

    private bool AddActivityProgress(string[] tokens)
    {
        if (tokens.Length != 3)
            return Refuse("Invalid params length");
        if (ParseLenient(tokens[1]) is not { } activityId)
            return Refuse("Invalid ActivityId");
        // The sign is kept, so "ada 12 -5" passes -5 on as the progress. A fraction such as "1.5"
        // is refused.
        if (ParseLenient(tokens[2]) is not { } value)
            return Refuse("Invalid add or sub progress");
        var activities = GetModule<ActivityModule>();
        // Being listed is not enough: the activity module must also report a valid activity of the
        // same type.
        if (!activities.ActDic.TryGetValue(activityId, out var activity) || !activities.HasValidActivity(activity.ActType))
            return Refuse("Activity invalid or not opened");
        activities.AddActivity(activity, value);
        return Accept("ada OK");
    }

    private bool CreateMysteryKeys(string[] tokens)
    {
        if (Island.CurrentSceneId != SceneDef.MysterySceneId)
            return Refuse("Invalid Scene");
        if (tokens.Length > 2)
            return Refuse("Invalid params length");
        // A missing or unreadable count means one key; zero or a negative count creates none and
        // still succeeds.
        for (int left = ParseLenient(tokens.ElementAtOrDefault(1)) ?? 1; left > 0; left--)
            GetModule<KeyModule>().CreateKey(UILevel.GetLocalPositionByScreenCenter(UILevel.Object));
        return Accept("cmk OK");
    }

    private static void ResetAds()
    {
        var player = GetModule<PlayerModule>();
        // The record day is stored under the player's UID, apart from the ad counts that the
        // player module resets below.
        PlayerPrefsUtils.SetInt(player.UID, AdvertisingUtils.AdRecordDay, 0);
        PlayerPrefsUtils.Save();
        player.ResetAdCounts();
    }

    private bool SetUiState(string[] tokens)
    {
        if (tokens.Length != 3)
            return Refuse("Invalid params length");
        if (ParseLenient(tokens[1]) is not { } target)
            return Refuse("Invalid target ui");
        // Only "true", in any letter case, shows the target; other words, and also "1", hide it.
        // The change itself is left to the listeners of the event.
        GameEvents.Dispatch(EventIdDef.GMSetUiState, (target, bool.TryParse(tokens[2], out bool isShown) && isShown));
        return Accept("sui ok");
    }

    /// <summary>Merges all equal items of the scene in groups of three or five, wherever they lie.</summary>
    private bool MergeBoard(string[] tokens)
    {
        int size = ParseLenient(tokens.ElementAtOrDefault(1)) ?? 3;
        if (size is not (3 or 5))
            return Refuse("Invalid Params");
        var entities = HotfixApp.Instance().GetEntityManager();
        // Chunks shorter than the size are dropped: seven equal items at size 3 give two groups
        // and leave one item. OfType skips ids without a goods entity. ToList completes the
        // selection before the first merge changes the board, so items produced by merging are not
        // merged again in this run.
        var groups = Goods
            .GetAllGoods()
            .Select(id => entities.GetEntity<GoodsEntity>(EntityType.Goods, id))
            .OfType<GoodsEntity>()
            .Where(item => item.Interactive() && item.Mergeable())
            .GroupBy(item => item.GoodsId)
            .SelectMany(sameGoods => sameGoods.Chunk(size).Where(group => group.Length == size))
            .ToList();
        // The first item of each group is the merge target and gives the location.
        foreach (var group in groups)
            Goods.GMMerge(group[0].Location, group[0], group);
        return Accept($"Merge {size} ok");
    }
}
