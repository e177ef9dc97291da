using Clientproto;
using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>The titles of Murmur Isle. Themes unlock them, the player activates them, and wears one or none.</summary>
public sealed class TitleModule : MysteryModule
{
    private const string DefaultTitleIcon = "CopyLevel1.png";

    private readonly List<int> _titleNumbers = [];
    private readonly Dictionary<int, TitleContext> _titleDic = [];
    private readonly List<int> _activateTitles = [];

    /// <summary>The worn title, or 0.</summary>
    public int WearTitleNumber { get; private set; }

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (GetLoadedRecord(e) is not { } record)
            return;
        WearTitleNumber = record.CurTitle;
        LoadTitleList(record.TitleList);
        GameEvents.Dispatch(EventIdDef.ViceIslandTitleStateChange);
    }

    public int GetTitleContextCount() => _titleNumbers.Count;

    /// <summary>The title numbers, in the order of the table.</summary>
    public IReadOnlyList<int> GetAllTitles() => _titleNumbers;

    public TitleContext? GetTitleContext(int index) => index < _titleNumbers.Count ? _titleDic[_titleNumbers[index]] : null;

    public bool IsTitleActivate(int number) => _activateTitles.Contains(number);

    public bool IsTitleConditionUnlocked(IEnumerable<int> conditionIds) =>
        conditionIds.All(themeNumber => GetModule<ThemeModule>().GetThemeContext(themeNumber) is { IsUnlocked: true });

    public bool IsTitleUnlocked(TitleContext title) => IsTitleActivate(title.Number) || IsTitleConditionUnlocked(title.ConditionIds);

    /// <summary>Whether the title can be activated now.</summary>
    public bool CanShowBadge(int number) =>
        _titleDic.TryGetValue(number, out var title) && !IsTitleActivate(number) && IsTitleConditionUnlocked(title.ConditionIds);

    /// <summary>False when it is activated already. The caller checks the conditions and pays the reward.</summary>
    public bool ActivateTitle(TitleContext title)
    {
        if (IsTitleActivate(title.Number))
            return false;
        _activateTitles.Add(title.Number);
        GameEvents.Dispatch(EventIdDef.ViceIslandTitleStateChange);
        return true;
    }

    /// <summary>Wears a title. Passing the worn title, or an unknown number, takes the title off.</summary>
    public void SetWearTitle(int number)
    {
        WearTitleNumber = number != WearTitleNumber && _titleDic.ContainsKey(number) ? number : 0;
        GameEvents.Dispatch(EventIdDef.ViceIslandTitleChange);
    }

    public string GetWearTitleIconPath() =>
        PathDef.ViceIsLandDir + (_titleDic.GetValueOrDefault(WearTitleNumber)?.IconPath ?? DefaultTitleIcon);

    /// <summary>The goods of one reward entry, one by one; null for a resource, whose type is given instead.</summary>
    public static List<int>? ParseReward(string entry, out ResourceType resourceType, out int count)
    {
        var reward = TitleContext.ParseEntry(entry);
        resourceType = reward.RewardType <= RewardTypeDef.Power ? reward.GetResourceType() : ResourceType.None;
        count = reward.Count;
        return reward.RewardType == RewardTypeDef.Goods ? [.. Enumerable.Repeat(reward.GoodsId, count)] : null;
    }

    /// <summary>The goods of all entries, and the sums of their resources.</summary>
    public static List<int> ParseReward(IEnumerable<string> entries, out int diamond, out int gold, out int power)
    {
        var goodsIds = new List<int>();
        diamond = gold = power = 0;
        foreach (string entry in entries)
        {
            goodsIds.AddRange(ParseReward(entry, out var type, out int count) ?? []);
            diamond += type == ResourceType.Diamond ? count : 0;
            gold += type == ResourceType.Gold ? count : 0;
            power += type == ResourceType.Power ? count : 0;
        }
        return goodsIds;
    }

    public void LoadTitleList(IEnumerable<int> numbers)
    {
        _activateTitles.Clear();
        _activateTitles.AddRange(numbers);
    }

    public void GetTitleListToServer(ICollection<int> titleList)
    {
        titleList.Clear();
        _activateTitles.ForEach(titleList.Add);
    }

    protected override void OnActivate() =>
        GameTables.Reader.TraverseAllRecord<ViceIsland_TitleActivation_Record>(row =>
        {
            _titleDic.Add(row.TitleNumber, new(row));
            _titleNumbers.Add(row.TitleNumber);
        });

    protected override void Save(ViceIsland record)
    {
        record.CurTitle = WearTitleNumber;
        GetTitleListToServer(record.TitleList);
    }
}
