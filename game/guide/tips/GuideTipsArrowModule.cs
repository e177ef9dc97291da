using Clientproto;
using GameEngine;
using static Hotfix.Game.Modules.GuideArrowTipsState;
using static Hotfix.Game.Modules.GuideTipsId;

namespace Hotfix.Game.Modules;

/// <summary>The first times that energy or workers run short, arrows show where more can be had. The board scene draws them.</summary>
public sealed class GuideTipsArrowModule : ModuleBase, ISavesState
{
    private readonly Dictionary<GuideTipsId, GuideArrowTipsState> _arrowTipsState = [];
    private readonly Dictionary<int, Transform> _elements = [];

    private static SceneModule Scenes => GetModule<SceneModule>();
    private static ManualShopModule EnergyShop => GetModule<ManualShopModule>();
    private static bool IsOnMainIsland => Scenes.CurrentSceneId == SceneDef.MainSceneId;
    private static bool HadFreeEnergy => EnergyShop.GetShopState() == ManualShopStateType.Normal;

    [Event(EventIdDef.EnterGameAfter)]
    public void OnLoadScene(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var game))
            return;
        _arrowTipsState.Clear();
        foreach (var (id, state) in game.Data.ArrowIds)
            _arrowTipsState[(GuideTipsId)id] = (GuideArrowTipsState)state;
    }

    public void Save(SetData state) => state.ArrowIds.Add(ExportArrowIds());

    public Dictionary<int, int> ExportArrowIds() => _arrowTipsState.ToDictionary(tip => (int)tip.Key, tip => (int)tip.Value);

    /// <summary>Called when energy or workers run short. Returns false when a tip is shown instead of the usual offer.</summary>
    public bool OnResponseTime(GuideTipsResponseTime time)
    {
        switch (time)
        {
            case GuideTipsResponseTime.PhysicalNoEnough:
                return MarkOnRespondNoPhysicalGuideId();
            case GuideTipsResponseTime.WorkerNoEnough:
                MarkOnRespondNoWorkerGuideId();
                return true;
            default:
                throw new ArgumentOutOfRangeException(nameof(time));
        }
    }

    public bool IsArrowTipsDone(int tipsId) => StateOf((GuideTipsId)tipsId) == HASDOING;

    /// <summary>The tea shop stays shut until energy has run short once.</summary>
    public bool PhysicalAddButtonActive() => !IsOnMainIsland || StateOf(FirstPhysicalNoEnough) != null || HadFreeEnergy;

    public bool SecondPhysicalIsActive() => StateOf(SecondPhysicalNoEnough) != null ? HadFreeEnergy : EnergyShop.FirstScratcherIsReceive();

    /// <summary>Ends the tips that point at the tea shop's button, since the player has opened the shop.</summary>
    public void OnFirstOpenPhysicalPanel()
    {
        OnPhysicalNoEnoughNoEnough(FirstPhysicalNoEnough);
        OnPhysicalNoEnoughNoEnough(SecondPhysicalNoEnoughAddButton);
    }

    public void MarkBuyWorkerComplete() => OnPhysicalNoEnoughNoEnough(BuyWorkerButton);

    /// <summary>Marks a tip as done without removing its arrow.</summary>
    public void MarkGuideArrowComplete(int id)
    {
        if (StateOf((GuideTipsId)id) != null)
            _arrowTipsState[(GuideTipsId)id] = HASDOING;
    }

    /// <summary>Registers a button under its <see cref="GuideTipsArrowUIElement"/> id, and shows a tip that was waiting for it.</summary>
    public void RegisterElement(int elementId, Transform element)
    {
        bool isNew = !_elements.ContainsKey(elementId);
        _elements[elementId] = element;
        if (isNew)
            OnInvokeShowGuide(elementId);
    }

    public void UnRegisterElement(int elementId) => _elements.Remove(elementId);

    public Transform? GetElement(int elementId) =>
        _elements.GetValueOrDefault(elementId) is var element && element != null ? element : null;

    private GuideArrowTipsState? StateOf(GuideTipsId id) => _arrowTipsState.TryGetValue(id, out var state) ? state : null;

    private bool MarkOnRespondNoPhysicalGuideId()
    {
        GuideTipsId[] tips =
            CheckFirstPhysicalNoEnough() ? [FirstPhysicalNoEnough, FirstOpenBuyPhysicalPanel]
            : CheckSecondPhysicalNoEnough() ? [SecondPhysicalNoEnough, SecondPhysicalNoEnoughAddButton]
            : [];
        Array.ForEach(tips, MarkingGuideArrowDoing);
        return tips.Length == 0;
    }

    private bool CheckFirstPhysicalNoEnough() =>
        IsOnMainIsland && (StateOf(FirstPhysicalNoEnough) is { } state ? state == DOING : !HadFreeEnergy);

    private bool CheckSecondPhysicalNoEnough() =>
        IsOnMainIsland
        && HadFreeEnergy
        && (StateOf(SecondPhysicalNoEnough) is { } state ? state == DOING : !EnergyShop.FirstScratcherIsReceive());

    private void MarkOnRespondNoWorkerGuideId()
    {
        var travel = GetModule<TravelModule>();
        if (
            IsOnMainIsland
            && Scenes.GetCurrentSceneFreeWorkerCount() < 1
            && Scenes.CurrentLevel >= FunctionUtils.GetIntValue(FunctionIdDef.WorkerUnlockLevel)
            && travel.GetSceneConfig(SceneDef.MysterySceneId) is { } isle
            && !travel.IsTravelUnlock(isle.Type, isle.Condition)
        )
            MarkingGuideArrowDoing(BuyWorkerButton);
    }

    /// <summary>Each tip starts only once.</summary>
    private void MarkingGuideArrowDoing(GuideTipsId id)
    {
        if (_arrowTipsState.TryAdd(id, DOING))
            ShowGuideArrowTips(id);
    }

    private void OnInvokeShowGuide(int elementId)
    {
        var (id, state) = _arrowTipsState.FirstOrDefault(tip =>
            tip.Value == DOING && GuideUtils.GetArrowTips((int)tip.Key)?.ElementId == elementId
        );
        if (state == DOING)
            ShowGuideArrowTips(id);
    }

    private void ShowGuideArrowTips(GuideTipsId id)
    {
        if (GuideUtils.GetArrowTips((int)id) is { } tip && GetElement(tip.ElementId) != null)
            GameEvents.Dispatch(EventIdDef.ShowGuideArrowTips, (int)id);
    }

    /// <summary>Ends a tip that is under way, and takes its arrow away.</summary>
    public void OnPhysicalNoEnoughNoEnough(GuideTipsId id)
    {
        if (StateOf(id) != DOING)
            return;
        _arrowTipsState[id] = HASDOING;
        GameEvents.Dispatch(EventIdDef.RecycleGuideArrowTips, (int)id);
    }
}
