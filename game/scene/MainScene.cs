using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes;

/// <summary>The main island.</summary>
public sealed class MainScene : BoardScene
{
    /// <summary>Milliseconds in which the player looks at an area before it is announced.</summary>
    private const int AdmireTime = 700;

    /// <summary>The bottle with a present washes up on one of these.</summary>
    private static readonly Cell[] _bottleLocation = [new(-10, -1), new(-5, 5), new(-4, 5), new(-7, 3), new(-9, 2), new(-9, -1)];

    [Component("Board/AirLayer/Fog-10${range}", 2, 38)]
    public Dictionary<string, Transform> FogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-99${range}", 1, 3)]
    public Dictionary<string, Transform> BuyLands = null!;

    private readonly UniversalTriggerModule _triggerModule = GetModule<UniversalTriggerModule>();
    private IUniversalTrigger? _trigger;
    private AdBottle? _adBottle;
    private ArrowItem? _arrowItem;

    [Event(EventIdDef.AdBottleCreated)]
    public Task OnAdBottleCreated(IEvent e) => CreateAdBottle();

    [Event(EventIdDef.SceneMoveToBottle)]
    public void OnMoveToBottle(IEvent e)
    {
        if (_adBottle != null)
            MoveCameraTo(_adBottle.GetLocalPosition());
    }

    /// <summary>The player asks where to go on.</summary>
    [Event(EventIdDef.PointToSceneNextAreaArrow)]
    public async Task OnPointToNextArea(IEvent e)
    {
        _arrowItem?.Recycle();
        if (AreaModule.GetNextUnlockArea(AreaType.All) is not { } area || !FogPlaceholds.TryGetValue(area.FogName, out var place))
            return;
        MoveCameraTo(place.Position);
        _arrowItem = await PointAt(place.Position, new(0, ArrowHeight));
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        await CreateFogViews<MainFogView>(AreaModule.GetAreas(AreaType.All), FogPlaceholds);
        SendLoadingEvent(LoadingType.Fog);
        await CreateBuyLands(SceneDef.MainSceneId, BuyLands);
        if (
            GetModule<UiBlockingModule>().GetLockState(UiBlockType.AdBottle) is { } bottle
            && bottle.IsUnLocked()
            && FunctionUtils.GetIntValue(FunctionIdDef.DailyPiaoliuEnable) != 0
        )
            await CreateAdBottle();
        SendLoadingEvent(LoadingType.Finish);
        _trigger = _triggerModule.AddTrigger(
            TriggerTypeDef.ActiveAnyArea,
            UniversalTriggerArgs.Empty,
            new UTHFunctorAsync(OnAreaActivateTrigger, TriggerPriorityDef.ShowAreaActive)
        );
        return true;
    }

    protected override bool OnClose()
    {
        _adBottle?.Recycle();
        _triggerModule.RemoveTrigger(_trigger);
        return base.OnClose();
    }

    /// <summary>If there is one already, it drifts to another place.</summary>
    private async Task CreateAdBottle()
    {
        if (_adBottle == null)
            _adBottle = await CreateSubView<AdBottle>(UIObject);
        _adBottle?.SetPanelPosition(
            GetTileWorldPosition(_bottleLocation[RandomUtils.Range(0, _bottleLocation.Length)]),
            GoodsDef.CenterOffset
        );
    }

    /// <summary>The player sees the fog lift, then the area is announced. Other windows wait until it is closed.</summary>
    private async Task OnAreaActivateTrigger(IUniversalTrigger trigger, CancellationToken token)
    {
        if (trigger.GetResult<UTRActiveAnyArea>() is not { AreaId: var areaId } || AreaModule.GetArea(areaId) is not { } area)
            return;
        await FogLifting;
        await Delay(AdmireTime);
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        View? panel = area.AreaName.Contains('|')
            ? await CreateTopView<ChapterActivePanel>(token, area)
            : await CreateTopView<AreaActivePanel>(token, context: LocalizationUtils.GetLocalizedText(area.AreaName));
        if (panel is not null)
            await panel.WaitForRecycle(GetDestroyCancellationToken());
    }
}
