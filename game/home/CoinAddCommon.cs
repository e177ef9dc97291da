/*
 * Shows one resource's counter and decides by ResourceType what its "+" button does. OnOpen sets
 * whether the button is visible and locked and, for energy and workers, registers it with the
 * arrow module so that tips can point at it. While the counter is open, events and one-shot
 * triggers lift the lock. A click goes through OnBtnAddClick, which checks the conditions afresh
 * and opens a panel or shows a notice. OnClose undoes the registrations and removes the triggers
 * that have not fired.
 */
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>A resource counter with a "+" button that opens the matching shop. The button is selected while it is locked.</summary>
[Asset("Assets/Bundles/UI/UICommon/Coins/Prefabs/CoinAddCommon.prefab")]
public sealed class CoinAddCommon : CoinCommon
{
    /// <summary>The ids under which guide arrows find the button.</summary>
    private const int PowerElement = (int)GuideTipsArrowUIElement.MainPhysicalAdd,
        WorkerElement = (int)GuideTipsArrowUIElement.MainWorkerAdd;

    [Component("Progress/Add")]
    public UIButton ButtonAdd = null!;

    private readonly TravelModule _travelModule = GetModule<TravelModule>();
    private readonly UiBlockingModule _uiBlockingModule = GetModule<UiBlockingModule>();
    private readonly GuideTipsArrowModule _arrowModule = GetModule<GuideTipsArrowModule>();
    private readonly UniversalTriggerModule _triggerModule = GetModule<UniversalTriggerModule>();
    private readonly List<IUniversalTrigger> _triggers = [];

    private static bool BuyWorkerEnable => FunctionUtils.GetTruncatedValue(FunctionIdDef.WorkerBuyEnable) == 1;
    private static int WorkerLevel => FunctionUtils.GetIntValue(FunctionIdDef.WorkerUnlockLevel);

    /// <summary>
    /// When this is null, OnOpen leaves the button unselected and OpenShop does nothing.
    /// </summary>
    private UiLockState? ShopLock => _uiBlockingModule.GetLockState(UiBlockType.ShopUi);

    /// <summary>
    /// Checks the level, lock or energy state again on each click instead of reading Selected.
    /// Tickets have no arm because OnOpen hides their button; a type without an arm throws.
    /// </summary>
    [ComponentEvent("Progress/Add", ViewEventType.ButtonClick)]
    [ComponentEvent("Progress/Add/PanelAdd", ViewEventType.ButtonClick)]
    public Task OnBtnAddClick() =>
        ResourceType switch
        {
            ResourceType.Gold or ResourceType.Diamond => OpenShop(),
            ResourceType.Power => _arrowModule.PhysicalAddButtonActive() ? Open<ManualShopPanel>() : Notify("ID_TIPS_ENERGY"),
            ResourceType.Worker when !BuyWorkerEnable => Task.CompletedTask,
            ResourceType.Worker => SceneModule.CurrentLevel >= WorkerLevel ? OpenWorkers() : Notify("ID_ADD_LOCKED"),
            _ => throw new ArgumentOutOfRangeException(nameof(ResourceType), ResourceType, "The resource cannot be bought"),
        };

    /// <summary>
    /// OnOpen reads the lock only once, so this event is what frees the button of a counter that is
    /// already open.
    /// </summary>
    [Event(EventIdDef.UiBlockUnlocked)]
    public void OnUiUnlocked(IEvent e)
    {
        if (IsMoney && e.TryGetContext<UiBlockType>(out var unlocked) && unlocked == UiBlockType.ShopUi)
            ButtonAdd.Selected = false;
    }

    /// <summary>
    /// The arrow module records the first energy tip before it raises this event, so
    /// PhysicalAddButtonActive is true by now and the button unlocks.
    /// </summary>
    [Event(EventIdDef.ShowGuideArrowTips)]
    public void OnShowGuideArrow(IEvent e)
    {
        if (ResourceType == ResourceType.Power && e.TryGetContext(out int tipId) && tipId == (int)GuideTipsId.FirstPhysicalNoEnough)
            ButtonAdd.Selected = !_arrowModule.PhysicalAddButtonActive();
    }

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        switch (ResourceType)
        {
            case ResourceType.Gold or ResourceType.Diamond:
                _uiBlockingModule.CheckAllLockState(); // counters open before their page checks the locks, and the check raises no event
                ButtonAdd.Object.Active = RechargeShopPanel.IsEnabled;
                ButtonAdd.Selected = ShopLock is { } shop && !shop.IsUnLocked();
                break;
            case ResourceType.TicketLow or ResourceType.TicketMiddle or ResourceType.TicketHigh:
                ButtonAdd.Object.Active = false;
                break;
            case ResourceType.Power:
                _arrowModule.RegisterElement(PowerElement, ButtonAdd.Transform);
                ButtonAdd.Selected = !_arrowModule.PhysicalAddButtonActive();
                break;
            case ResourceType.Worker:
                ButtonAdd.Object.Active = BuyWorkerEnable;
                if (BuyWorkerEnable)
                    OfferWorkers();
                break;
        }
        return true;
    }

    protected override bool OnClose()
    {
        // A trigger left in the module could still fire and change the button of a closed counter.
        foreach (var trigger in _triggers)
            _triggerModule.RemoveTrigger(trigger);
        _triggers.Clear();
        if (ResourceType == ResourceType.Power)
            _arrowModule.UnRegisterElement(PowerElement);
        if (ResourceType == ResourceType.Worker)
            _arrowModule.UnRegisterElement(WorkerElement);
        return base.OnClose();
    }

    /// <summary>Locks the button until the worker level, and completes the guide's worker tip once travel is unlocked.</summary>
    private void OfferWorkers()
    {
        _arrowModule.RegisterElement(WorkerElement, ButtonAdd.Transform);
        // With a worker level of 5, for example, scene level 4 locks the button and level 5 leaves
        // it open, the same limit that OnBtnAddClick uses.
        ButtonAdd.Selected = SceneModule.CurrentLevel < WorkerLevel;
        if (ButtonAdd.Selected)
            AddOneShotTrigger(
                TriggerTypeDef.SceneLevelUp,
                new UTASceneLevelUp(SceneModule.CurrentSceneId, WorkerLevel),
                () => ButtonAdd.Selected = false
            );
        if (_travelModule.GetSceneConfig(SceneDef.MysterySceneId) is not { } isle)
            return;
        // Marking does nothing unless the tip is under way, so it may be repeated. Lock types
        // other than AreaLock get no trigger here; their tip ends when the player clicks the
        // button, or when a counter opens after travel is unlocked.
        if (_travelModule.IsTravelUnlock(isle.Type, isle.Condition))
            _arrowModule.MarkBuyWorkerComplete();
        else if (isle.Type == (int)TravelLockType.AreaLock)
            AddOneShotTrigger(
                TriggerTypeDef.ActiveSpecifiedArea,
                new UTAActiveSpecifiedArea(isle.Condition),
                _arrowModule.MarkBuyWorkerComplete
            );
    }

    /// <summary>
    /// Runs the action once: the callback then takes the trigger out of the module and out of the
    /// list, so OnClose has only unfired triggers to remove.
    /// </summary>
    private void AddOneShotTrigger(TriggerTypeDef type, UniversalTriggerArgs args, Action action) =>
        _triggers.Add(
            _triggerModule.AddTrigger(
                type,
                args,
                trigger =>
                {
                    action();
                    _triggerModule.RemoveTrigger(trigger);
                    _triggers.Remove(trigger);
                }
            )
        );

    /// <summary>
    /// Gold opens ShopPanel at page 0 and needs only the lock lifted. Diamonds also need
    /// RechargeShopPanel to be enabled; otherwise the click has no effect.
    /// </summary>
    private async Task OpenShop()
    {
        if (ShopLock is not { } shop)
            return;
        if (!shop.IsUnLocked())
            await Notify("ID_ADD_LOCKED");
        else if (ResourceType == ResourceType.Diamond && RechargeShopPanel.IsEnabled)
            await Open<RechargeShopPanel>();
        else if (ResourceType == ResourceType.Gold && await CreateTopView<ShopPanel>(GetDestroyCancellationToken()) is { } panel)
            panel.ChangePage(0);
    }

    private Task OpenWorkers()
    {
        _arrowModule.MarkBuyWorkerComplete();
        return Open<WorkerPanel>();
    }

    private Task Open<T>()
        where T : View => CreateTopView<T>(GetDestroyCancellationToken());

    /// <summary>
    /// Returns a finished task so that it can stand beside the calls that open panels.
    /// </summary>
    private static Task Notify(string textId)
    {
        HotfixApp.Instance().GetUIManager().AddTextNotificationId(textId);
        return Task.CompletedTask;
    }
}
