using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Scenes;

/// <summary>Murmur Isle: outer fog that lifts by itself, centre fog that keys lift, and statues that wake with their areas.</summary>
public sealed partial class MysteryScene : BoardScene
{
    /// <summary>Milliseconds in which the camera reaches an outer area before its fog lifts.</summary>
    private const int CameraTime = 1000;

    [Component("Board/AirLayer/Fog-20${range}", 1, 15)]
    public Dictionary<string, Transform> OuterFogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-24${range}", 16, 20)]
    public Dictionary<string, Transform> NewOuterFogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-210${range}", 2, 49)]
    public Dictionary<string, Transform> CenterFogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-88${range}", 1, 2)]
    public Dictionary<string, Transform> BuyLands = null!;

    [SubView("Board/GoodsLayer/Artwork-${range}", 11001, 11004)]
    public Dictionary<string, ArtworkView> ArtworkViews = null!;

    private readonly UniversalTriggerModule _triggerModule = GetModule<UniversalTriggerModule>();
    private IUniversalTrigger? _trigger;

    /// <summary>Outer areas that are open but keep their fog until the camera has reached them.</summary>
    private readonly HashSet<int> _unseenAreas = [];

    /// <summary>An outer area has opened by itself, mostly behind a window.</summary>
    [Event(EventIdDef.SceneRemoveFog)]
    public void OnSceneRemoveFog(IEvent e)
    {
        Logger.Debug(LogTagDef.View, "OnSceneRemoveFog AreaId {0}", e.GetContext());
        if (e.TryGetContext(out int areaId))
            _unseenAreas.Add(areaId);
    }

    /// <summary>Statues wake with their areas.</summary>
    public override Task OnAreaActivated(IEvent e) => Task.WhenAll(base.OnAreaActivated(e), UpdateArtworks());

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        foreach (var (name, place) in NewOuterFogPlaceholds)
            OuterFogPlaceholds.TryAdd(name, place);
        await CreateFogViews<OuterFogView>(AreaModule.GetAreas(AreaType.Outer), OuterFogPlaceholds);
        await CreateFogViews<CenterFogView>(AreaModule.GetAreas(AreaType.Center), CenterFogPlaceholds);
        SendLoadingEvent(LoadingType.Fog);
        await CreateKeyItems();
        await UpdateArtworks();
        await CreateBuyLands(SceneDef.MysterySceneId, BuyLands);
        AddTriggers();
        SendLoadingEvent(LoadingType.Finish);
        return true;
    }

    protected override bool OnClose()
    {
        RemoveTriggers();
        RecycleKeyItems();
        return base.OnClose();
    }

    protected override bool MayLift(int areaId) => !_unseenAreas.Contains(areaId);

    private void AddTriggers() =>
        _trigger = _triggerModule.AddTrigger(
            TriggerTypeDef.MoveAndActiveArea,
            UniversalTriggerArgs.Empty,
            new UTHFunctorAsync(OnMoveAndActiveAreaTrigger, TriggerPriorityDef.SceneCameraMove)
        );

    private void RemoveTriggers()
    {
        _triggerModule.RemoveTrigger(_trigger);
        _trigger = null;
    }

    private async Task UpdateArtworks()
    {
        foreach (int id in GetModule<ArtworkModule>().GetUnlockedArtwork())
            if (ArtworkViews.GetValueOrDefault($"Artwork-{id}") is { } statue && statue != null)
                await statue.Enable();
    }

    private async Task OnMoveAndActiveAreaTrigger(IUniversalTrigger trigger, CancellationToken token)
    {
        if (trigger.GetResult<UTRMoveAndActiveArea>() is not { } result || AreaModule.GetArea(result.AreaId) is not { } area)
            return;
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        MovingTowardsFog(area.Id);
        await Wait.Milliseconds(CameraTime, token);
        _unseenAreas.Remove(area.Id);
        GameEvents.Dispatch(EventIdDef.FogUpdate);
        GameEvents.Dispatch(EventIdDef.AreaActivated, area);
        await FogLifting;
    }
}
