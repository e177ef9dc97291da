/*
 * Keeps the unlocked state of each theme and unlocks themes as their areas open. OnActivate fills
 * the dictionary from the table; OnLoadScene then applies the saved list and sets triggers on the
 * areas still closed. When a trigger fires, or a scene has been entered on the isle,
 * ResetConditionState checks the locked themes again and announces new ones. Save writes the
 * numbers of the unlocked themes back.
 */
using Clientproto;
using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>Which themes of Murmur Isle are unlocked. Titles ask for them.</summary>
public sealed class ThemeModule : MysteryModule
{
    private readonly Dictionary<int, ThemeContext> _conditionDic = [];
    private readonly List<IUniversalTrigger> _triggers = [];

    private static UniversalTriggerModule Triggers => GetModule<UniversalTriggerModule>();

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (GetLoadedRecord(e) is not { } record)
            return;
        LoadThemeList(record.ThemeList);
        // Triggers of an earlier load go first, or an area could be watched twice.
        ClearTrigger();
        ResetConditionState(addTrigger: true);
    }

    /// <summary>A journey cancels triggers that still wait, so an area may have opened unnoticed just before the player left.</summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (IsOnMystery)
            ResetConditionState(addTrigger: false);
    }

    public ThemeContext? GetThemeContext(int themeNumber) => _conditionDic.GetValueOrDefault(themeNumber);

    /// <summary>Unlocks exactly the listed themes. An empty list changes nothing.</summary>
    public void LoadThemeList(ICollection<int>? unlocked)
    {
        if (unlocked is not { Count: > 0 })
            return;
        foreach (var theme in _conditionDic.Values)
            theme.SetUnlockedState(unlocked.Contains(theme.ThemeNumber));
    }

    public void GetThemeListToServer(ICollection<int> list)
    {
        // The list is replaced and not extended, so repeated saves leave no duplicates.
        list.Clear();
        foreach (var theme in _conditionDic.Values.Where(theme => theme.IsUnlocked))
            list.Add(theme.ThemeNumber);
    }

    protected override void OnActivate() =>
        GameTables.Reader.TraverseAllRecord<ViceIsland_ThemeActivation_Record>(row => _conditionDic.Add(row.ThemeNumber, new(row)));

    protected override void Save(ViceIsland record) => GetThemeListToServer(record.ThemeList);

    /// <summary>Unlocks the themes whose areas are all open. At the load it adds triggers for the closed areas and raises no event.</summary>
    private void ResetConditionState(bool addTrigger)
    {
        var closedAreas = new HashSet<int>();
        // Unlocked themes are skipped, so a theme is not locked again here and is announced once.
        // The loop changes the theme objects but not the dictionary, which keeps the enumeration
        // valid.
        foreach (var theme in _conditionDic.Values.Where(theme => !theme.IsUnlocked))
        {
            var closed = theme.AreaIds.Where(IsClosed).ToList();
            // The set gives a shared area one trigger: closed areas 3 and 4 of one theme and 4 and
            // 5 of another make three triggers.
            closedAreas.UnionWith(closed);
            // A theme without area ids has nothing closed and unlocks at the first check.
            theme.SetUnlockedState(closed.Count == 0);
            if (theme.IsUnlocked && !addTrigger)
                GameEvents.Dispatch(EventIdDef.ViceIslandThemeActivate);
        }
        if (addTrigger)
            _triggers.AddRange(closedAreas.Select(Watch));
    }

    /// <summary>
    /// An area for which GetArea returns null counts as closed too.
    /// </summary>
    private static bool IsClosed(int areaId) =>
        GetModule<AreaModule>().GetArea(SceneDef.MysterySceneId, areaId) is not { State: AreaState.Activated };

    private IUniversalTrigger Watch(int areaId) =>
        Triggers.AddTrigger(
            TriggerTypeDef.ActiveSpecifiedArea,
            new UTAActiveSpecifiedArea(areaId),
            new UTHFunctorAsync(OnActiveAreaTrigger, TriggerPriorityDef.Low)
        );

    private Task OnActiveAreaTrigger(IUniversalTrigger trigger, CancellationToken token)
    {
        // The check covers the locked themes as a whole, since the opened area may belong to
        // several; the trigger has then done its work.
        ResetConditionState(addTrigger: false);
        Triggers.RemoveTrigger(trigger);
        return Task.CompletedTask;
    }

    private void ClearTrigger()
    {
        _triggers.ForEach(trigger => Triggers.RemoveTrigger(trigger));
        _triggers.Clear();
    }
}
