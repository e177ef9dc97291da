using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes;

/// <summary>The main island.</summary>
public sealed class MainScene : BoardScene
{
    /// <summary>Milliseconds between the clearing of an area and its announcement, in which the player can look at it.</summary>
    private const int AnnouncementDelay = 700;

    /// <summary>Milliseconds in which the camera reaches a new castle.</summary>
    private const int CameraTime = 1000;

    /// <summary>The cells on which the ad bottle may appear: water that the first view shows, clear of the buttons.</summary>
    private static readonly Cell[] _bottleLocation = [new(-7, 3), new(-9, -1)];

    [Component("Board/AirLayer/Fog-10${range}", 2, 38)]
    public Dictionary<string, Transform> FogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-99${range}", 1, 3)]
    public Dictionary<string, Transform> BuyLands = null!;

    private readonly UniversalTriggerModule _triggerModule = GetModule<UniversalTriggerModule>();
    private readonly List<IUniversalTrigger> _triggers = [];
    private AdBottle? _adBottle;
    private ArrowItem? _arrowItem;

    [Event(EventIdDef.AdBottleCreated)]
    public Task OnAdBottleCreated(IEvent e) => CreateAdBottle();

    [Event(EventIdDef.SceneMoveToBottle)]
    public void OnMoveToBottle(IEvent e)
    {
        if (GetBottle() is { } bottle)
            MoveSceneToLookUIObject(bottle);
    }

    /// <summary>Moves the camera to the next area to open and points at it.</summary>
    [Event(EventIdDef.PointToSceneNextAreaArrow)]
    public async Task OnPointToNextArea(IEvent e)
    {
        _arrowItem?.Recycle();
        if (GetNextAreaTransform() is not { } place)
            return;
        MoveCameraToTransform(place);
        var arrow = await PointAt(place.Position, new(0, ArrowHeight));
        _arrowItem?.Recycle(); // another request may have finished while this arrow was loading
        _arrowItem = arrow;
    }

    /// <summary>Null when there is no bottle, or when its view has been recycled.</summary>
    public AdBottle? GetBottle() => _adBottle == null ? null : _adBottle;

    /// <summary>The fog placeholder of the next area to open; null when all are open.</summary>
    public Transform? GetNextAreaTransform() =>
        AreaModule.GetNextUnlockArea(AreaType.All) is { } area ? FogPlaceholds.GetValueOrDefault(area.FogName) : null;

    public void MoveCameraToTransform(Transform target) => MoveCameraTo(target.Position);

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        await CreateFogViews<MainFogView>(AreaModule.GetAreas(AreaType.All), FogPlaceholds);
        SendLoadingEvent(LoadingType.Fog);
        await CreateBuyLands(SceneDef.MainSceneId, BuyLands);
        await InitAdBottle();
        SendLoadingEvent(LoadingType.Finish);
        _triggers.Add(
            _triggerModule.AddTrigger(
                TriggerTypeDef.ActiveAnyArea,
                UniversalTriggerArgs.Empty,
                new UTHFunctorAsync(OnAreaActivateTrigger, TriggerPriorityDef.ShowAreaActive)
            )
        );
        _triggers.Add(_triggerModule.AddTrigger(TriggerTypeDef.CompleteBuildGoods, new UTACompleteBuildGoods(0), OnBuiltTrigger));
        return true;
    }

    protected override bool OnClose()
    {
        RecycleAdBottle();
        _triggers.ForEach(trigger => _triggerModule.RemoveTrigger(trigger));
        _triggers.Clear();
        return base.OnClose();
    }

    private async Task InitAdBottle()
    {
        if (AdBottleModule.IsOn && GetModule<UiBlockingModule>().GetLockState(UiBlockType.AdBottle)?.IsUnLocked() == true)
            await CreateAdBottle();
    }

    private void RecycleAdBottle()
    {
        _adBottle?.Recycle();
        _adBottle = null;
    }

    /// <summary>Puts the bottle on a random cell, creating it first if needed.</summary>
    private async Task CreateAdBottle()
    {
        if (_adBottle == null)
            _adBottle = await CreateSubView<AdBottle>(UIObject);
        _adBottle?.SetPanelPosition(
            GetTileWorldPosition(_bottleLocation[RandomUtils.Range(0, _bottleLocation.Length)]),
            GoodsDef.CenterOffset
        );
    }

    /// <summary>Shows a new castle, and its light on the island, before its story begins.</summary>
    private async Task OnBuiltTrigger(IUniversalTrigger trigger, CancellationToken token)
    {
        int goodsId = trigger.GetResult<UTRCompleteBuildGoods>()!.ToGoodsId;
        if (
            GoodsUtils.GetGoodsType(goodsId) != GoodsTypeDef.Castle
            || GetModule<GoodsModule>().FilterGoodsEntityByGoodsId(goodsId) is not { } castle
        )
            return;
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        MoveSceneToLookGoods(castle);
        await Wait.Milliseconds(CameraTime, token);
        if (await CreateSubView<LampLightEffect>(AirLayer) is not { } light)
            return;
        light.SetLocalPosition(new(TilesUtils.GetTileCenter(castle.Location), 0));
        light.PlayEffect();
        await Wait.Seconds(LampLightEffect.Seconds, token);
        light.Recycle();
    }

    /// <summary>Announces an area after its fog has cleared. Other triggered windows wait until the announcement is closed.</summary>
    private async Task OnAreaActivateTrigger(IUniversalTrigger trigger, CancellationToken token)
    {
        if (trigger.GetResult<UTRActiveAnyArea>() is not { AreaId: var areaId } || AreaModule.GetArea(areaId) is not { } area)
            return;
        await FogLifting;
        await Delay(AnnouncementDelay);
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        View? panel = area.AreaName.Contains('|')
            ? await CreateTopView<ChapterActivePanel>(token, area)
            : await CreateTopView<AreaActivePanel>(token, context: LocalizationUtils.GetLocalizedText(area.AreaName));
        if (panel is not null)
            await panel.WaitForRecycle(GetDestroyCancellationToken());
    }
}
