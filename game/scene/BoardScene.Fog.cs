using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The fog views over closed areas and over land for sale.</summary>
public abstract partial class BoardScene
{
    private readonly Dictionary<int, BuyLandView> _buyLandViews = [];
    private readonly Dictionary<int, LandBalloonPackage> _landBalloons = [];

    /// <summary>The fog views by area id.</summary>
    protected Dictionary<int, BaseFogView> FogViews { get; } = [];

    /// <summary>Completes when the latest clearing animation has ended.</summary>
    protected Task FogLifting { get; private set; } = Task.CompletedTask;

    protected AreaModule AreaModule { get; } = GetModule<AreaModule>();

    /// <summary>Updates the fog after an area was unlocked or activated.</summary>
    [Event(EventIdDef.FogUpdate)]
    public Task OnSceneLevelChange(IEvent e) => RefreshFogViews();

    /// <summary>Forwards a tap to the fog view or land view of the area.</summary>
    [Event(SysEventIdDef.FogClick)]
    public async Task OnFogClick(IEvent e)
    {
        if (!e.TryGetContext(out int areaId))
            return;
        if (FogViews.TryGetValue(areaId, out var fog))
            await fog.OnClick();
        else if (_buyLandViews.TryGetValue(areaId, out var land))
            await land.OnClick();
        else
            Logger.Warning(LogTagDef.View, "Try update area:{0}, cannot find view", areaId);
    }

    /// <summary>Removes the cloud and the balloon of bought land. The area module opens its cells and items.</summary>
    [Event(EventIdDef.BuyLand)]
    public async Task OnBuyLandEvent(IEvent e)
    {
        if (!e.TryGetContext(out int areaId) || !_buyLandViews.Remove(areaId, out var land))
            return;
        if (_landBalloons.Remove(areaId, out var balloon))
        {
            balloon.FadeOut();
            balloon.Recycle();
        }
        _fogDisappearEffect?.SetLocalPosition(land.Transform.LocalPosition);
        _fogDisappearEffect?.PlayEffect();
        await (FogLifting = land.Lift());
    }

    /// <summary>Creates a fog view for each area that is not activated and has a placeholder in the scene.</summary>
    protected async Task CreateFogViews<T>(IEnumerable<Area> areas, IReadOnlyDictionary<string, Transform> places)
        where T : BaseFogView
    {
        foreach (var area in areas)
        {
            if (
                area.State == AreaState.Activated
                || area.Prefab.Length == 0
                || !places.TryGetValue(area.FogName, out var place)
                || await CreateSubView<T>(AirLayer, PathUtils.Combine(PathDef.SceneDir, area.Prefab), context: area) is not { } fog
            )
                continue;
            fog.SetLocalPosition(place.LocalPosition);
            FogViews[area.Id] = fog;
            await fog.Refresh();
        }
    }

    /// <summary>Creates a cloud and a balloon for each piece of land that is still for sale.</summary>
    protected async Task CreateBuyLands(int sceneId, IReadOnlyDictionary<string, Transform> places)
    {
        foreach (var land in GetModule<BuyLandModule>().GetLandListBySceneId(sceneId))
        {
            if (land.IsBuy() || !places.TryGetValue($"Fog-{land.AreaId}", out var place) || place.Find("Pos") is not { } balloonPlace)
                continue;
            if (await CreateSubView<BuyLandView>(AirLayer, PathUtils.Combine(PathDef.SceneDir, land.PrefabPath), context: land) is { } sign)
            {
                sign.SetLocalPosition(place.LocalPosition);
                _buyLandViews[land.AreaId] = sign;
            }
            if (await CreateSubView<LandBalloonPackage>(UIObject, land) is { } balloon)
            {
                balloon.SetPanelPosition(balloonPlace.Transform.Position, default);
                _landBalloons[land.AreaId] = balloon;
            }
        }
    }

    /// <summary>Whether the fog of an activated area may clear now.</summary>
    protected virtual bool MayLift(int areaId) => true;

    /// <summary>
    /// Clears the fog of the activated areas one after another, then refreshes the other fog views. Each view leaves the map before its
    /// animation starts, so that an overlapping call does not clear it twice.
    /// </summary>
    private async Task RefreshFogViews()
    {
        foreach (var area in AreaModule.GetAreas(AreaType.All).ToList())
            if (area.State == AreaState.Activated && MayLift(area.Id) && FogViews.Remove(area.Id, out var fog))
                await (FogLifting = LiftFog(fog));
        foreach (var fog in FogViews.Values.ToList())
            await fog.Refresh();
    }

    private async Task LiftFog(BaseFogView fog)
    {
        fog.FogBehaviour.Enabled = false;
        _fogDisappearEffect?.SetLocalPosition(fog.GetLocalPosition());
        _fogDisappearEffect?.PlayEffect();
        try
        {
            await fog.OnActivateArea();
        }
        finally
        {
            fog.Recycle(); // also when the board closes meanwhile
        }
    }

    private void RecycleFogsViews()
    {
        foreach (var fog in FogViews.Values)
            fog.Recycle();
        FogViews.Clear();
    }

    private void RecycleBuyLands()
    {
        foreach (var land in _buyLandViews.Values)
            land.Recycle();
        foreach (var balloon in _landBalloons.Values)
            balloon.Recycle();
        _buyLandViews.Clear();
        _landBalloons.Clear();
    }
}
