using Clientproto;
using XlsxConvert.Auto.Uideblocking;

namespace Hotfix.Game.Modules;

/// <summary>Tracks which buttons and features are unlocked. They unlock gradually so that a new player is not overwhelmed.</summary>
public sealed class UiBlockingModule : ModuleBase, ISavesState
{
    /// <summary>The trigger type for each condition code of the table.</summary>
    private static readonly Dictionary<int, TriggerTypeDef> _typeDic = new()
    {
        [1] = TriggerTypeDef.GetNewGoods,
        [2] = TriggerTypeDef.ActiveSpecifiedArea,
        [3] = TriggerTypeDef.GetMainTask,
        [4] = TriggerTypeDef.SceneLevelUp,
    };

    /// <summary>The locks by scene id, in table order.</summary>
    private readonly Dictionary<int, List<UiLockState>> _lockDic = [];
    private readonly Dictionary<int, UiLockState> _lockStateDic = [];
    private IUniversalTrigger? _bottleTrigger;

    protected override void OnActivate()
    {
        GameTables.Reader.TraverseAllRecord<Uideblocking_Uideblocking_Record>(LoadLockStateByConfig);
        // The home page does not watch this lock, because its bottle button is shown only while a bottle floats.
        if (GetLockState(UiBlockType.AdBottle) is { } bottle)
            _bottleTrigger = GetModule<UniversalTriggerModule>()
                .AddTrigger(TriggerTypeDef.SceneLevelUp, new UTASceneLevelUp(SceneDef.MainSceneId, bottle.Condition), OnSceneLevelUp);
    }

    protected override void OnDeactivate()
    {
        if (_bottleTrigger != null)
            GetModule<UniversalTriggerModule>().RemoveTrigger(_bottleTrigger);
        _bottleTrigger = null;
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (e.TryGetContext<EnterGameContext>(out var entry))
            LoadLockStateByServer(entry.Data.UnlockFuncs);
    }

    public void Save(SetData state) => state.UnlockFuncs.Add(GetLockStateToServer());

    public Dictionary<int, bool> GetLockStateToServer() => _lockStateDic.ToDictionary(pair => pair.Key, pair => pair.Value.IsUnLocked());

    /// <summary>Returns null for a button that is never locked.</summary>
    public UiLockState? GetLockState(UiBlockType blockType) => _lockStateDic.GetValueOrDefault((int)blockType);

    /// <summary>Returns the locks of one island, after opening those whose condition is met by now.</summary>
    public List<UiLockState> GetAllLockState(int sceneId)
    {
        CheckAllLockState();
        return [.. _lockDic.GetValueOrDefault(sceneId, [])];
    }

    public void ChangeLockState(UiBlockType blockType, bool isUnlocked)
    {
        if (GetLockState(blockType) is not { } state)
            return;
        state.ChangeState(isUnlocked);
        if (!isUnlocked)
            return;
        GetModule<PlayerActionReportModule>().AddActionRecord(new PARUnlockFunc { Id = (int)blockType });
        GameEvents.Dispatch(EventIdDef.UiBlockUnlocked, blockType);
    }

    private void OnSceneLevelUp(IUniversalTrigger trigger) => ChangeLockState(UiBlockType.AdBottle, true);

    private void LoadLockStateByServer(IEnumerable<KeyValuePair<int, bool>> saved)
    {
        foreach (var (id, isUnlocked) in saved)
            _lockStateDic.GetValueOrDefault(id)?.ChangeState(isUnlocked);
    }

    private void LoadLockStateByConfig(Uideblocking_Uideblocking_Record row)
    {
        if (!_typeDic.TryGetValue(row.Type, out var triggerType))
        {
            Logger.Error(LogTagDef.Config, "LoadLockStateByConfig get TriggerTypeDef fail! type = {0}", row.Type);
            return;
        }
        var state = new UiLockState(row.Id, triggerType, row.Condition);
        if (!_lockStateDic.TryAdd(row.Id, state))
        {
            Logger.Error(LogTagDef.Config, "LoadLockStateByConfig repeat id!{0}", row.Id);
            return;
        }
        if (!_lockDic.TryGetValue(row.Scene, out var locks))
            _lockDic[row.Scene] = locks = [];
        locks.Add(state);
    }

    /// <summary>Opens the current island's locks whose condition is met, without an event or an action record.</summary>
    public void CheckAllLockState()
    {
        foreach (var state in _lockDic.GetValueOrDefault(GetModule<SceneModule>().CurrentSceneId, []))
            if (!state.IsUnLocked() && IsMet(state))
                state.ChangeState(true);
    }

    private static bool IsMet(UiLockState state) =>
        state.TriggerType switch
        {
            TriggerTypeDef.GetNewGoods => GetModule<PhotoAlbumModule>().IsMet(state.Condition),
            TriggerTypeDef.ActiveSpecifiedArea => GetModule<AreaModule>().GetArea(state.Condition) is { State: AreaState.Activated },
            TriggerTypeDef.GetMainTask => GetModule<MainTaskModule>().GetCurTasks().ContainsKey(state.Condition),
            _ => GetModule<SceneModule>().CurrentLevel >= state.Condition,
        };
}
