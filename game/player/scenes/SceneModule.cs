/*
 * Turns the server's saved islands into scene entities and writes the current one back for an
 * upload. EnterScene and GetSceneInfo both pass their reply to LoadScene, which creates or updates
 * the entity and then lets other modules load their parts through events. Making an island current
 * is a separate step, SetCurrentScene, and it has to come after loading. The energy, resource and
 * worker methods of this class work on the entities held here.
 */
using Clientproto;
using Hotfix.Engine.Entity;

namespace Hotfix.Game.Modules;

/// <summary>Holds the loaded islands and knows which one is current.</summary>
public sealed partial class SceneModule : ModuleBase, ISavesState
{
    /// <summary>
    /// LoadScene dispatches these in array order with one shared context, so moving an entry
    /// changes which handlers load first.
    /// </summary>
    private static readonly EventIdDef[] _loadEvents =
    [
        EventIdDef.LoadScenePriority10,
        EventIdDef.LoadScenePriority20,
        EventIdDef.LoadScenePriority30,
        EventIdDef.LoadScenePriority40,
        EventIdDef.LoadScenePriority50,
    ];

    /// <summary>Null before the first island is entered.</summary>
    public SceneEntity? CurrentScene { get; private set; }

    public int CurrentSceneId => GetCurrent(ScenePropertyType.SceneId);
    public int CurrentLevel => GetCurrent(ScenePropertyType.Level);

    private static IEntityManager Entities => HotfixApp.Instance().GetEntityManager();

    public UnknownParts Unknown { get; } = new();

    protected override void OnActivate() =>
        (_recoverIntervalTime, _activityRecoverIntervalTime) = (
            FunctionUtils.GetIntValue(FunctionIdDef.PowerRecoverTime),
            FunctionUtils.GetIntValue(FunctionIdDef.ActivityPowerRecoverTime)
        );

    /// <summary>Enters the game: fetches the saved state and hands it to all modules by events.</summary>
    public async Task<Response> EnterScene(int sceneId)
    {
        var response = await SendHttpRequest<C2S_EnterScene, S2C_EnterScene>(ID.EnterScene, new() { SceneId = sceneId });
        // A reply without an island counts as a failure, so callers need to test only Ok.
        if (response.Data is not S2C_EnterScene { Scene: not null } saved)
            return response with { Ok = false };
        // Set before the load events, so that the counter already stands at the saved value when
        // modules load their items.
        GoodsEntity.SetStartIndex(saved.ItemIndex);
        var context = new EnterGameContext(saved);
        GameEvents.Dispatch(EventIdDef.EnterGame, context);
        HotfixApp.Instance().GetAdManager().Init();
        LoadScene(saved.Scene, enterGame: true);
        GameEvents.Dispatch(EventIdDef.EnterGameAfter, context);
        // Find asks other modules which ids they know, so it runs after the events that hand them
        // the saved state.
        Unknown.Find(saved);
        return response;
    }

    /// <summary>Fetches an island that is not in memory.</summary>
    public async Task<Response> GetSceneInfo(int sceneId)
    {
        var response = await SendHttpRequest<C2S_GetSceneInfo, S2C_GetSceneInfo>(ID.GetSceneInfo, new() { SceneId = sceneId });
        if (response.Data is not S2C_GetSceneInfo { Scene: { } saved })
            return response with { Ok = false };
        LoadScene(saved, enterGame: false);
        return response;
    }

    /// <summary>Returns null when the island is not loaded.</summary>
    public SceneEntity? GetScene(int sceneId) => Entities.GetEntity<SceneEntity>(EntityType.Scene, scene => scene.SceneId == sceneId);

    /// <summary>An island that is not loaded makes <see cref="CurrentScene"/> null.</summary>
    public void SetCurrentScene(int sceneId)
    {
        CurrentScene = GetScene(sceneId);
        // The period of unlimited energy belongs to the island, so the timer is restarted for the
        // new one, or just stopped when none is running there.
        StartUnlimitedTimer();
    }

    /// <summary>
    /// Removes only the entity. SceneSwitchModule clears the island's goods, areas and blocks from
    /// their modules before calling this.
    /// </summary>
    public void DestroyScene(int sceneId)
    {
        if (GetScene(sceneId) is { } scene)
            Entities.DestroyEntity(scene);
    }

    public void Save(SetData state)
    {
        state.ItemIndex = GoodsEntity.GetStartIndex(); // no two items of the player may ever have the same one
        // Needs a current island and a state whose Scene is already set, as Snapshot provides.
        var (from, to) = (CurrentScene!, state.Scene);
        to.Level = from.GetIntProperty(ScenePropertyType.Level);
        to.Exp = from.GetIntProperty(ScenePropertyType.Exp);
        // The message has other names here: keys go into Stars, and energy goes into Action on the
        // next line.
        to.Stars = from.GetIntProperty(ScenePropertyType.Key);
        to.Action = from.GetIntProperty(ScenePropertyType.Power);
        to.LastRecoverTime = from.GetLongProperty(ScenePropertyType.LastPowerRecoverTime);
        to.UnlimitActionStartTime = from.GetLongProperty(ScenePropertyType.UnlimitedPowerStartTime);
        to.UnlimitActionConitnueTime = from.GetIntProperty(ScenePropertyType.UnlimitedPowerDuration);
        to.TicketLow = from.GetIntProperty(ScenePropertyType.TicketLow);
        to.TicketMiddle = from.GetIntProperty(ScenePropertyType.TicketMiddle);
        to.TicketHigh = from.GetIntProperty(ScenePropertyType.TicketHigh);
        to.WorkerIndex = from.GetWorkerIndex();
        foreach (var worker in from.GetWorkers())
            to.WorkerList.Add(
                new Clientproto.Worker
                {
                    Id = worker.Id,
                    Expire = worker.Expire,
                    ItemId = worker.ItemIndex,
                }
            );
    }

    /// <summary>Loading an island does not make it current.</summary>
    private void LoadScene(Scene saved, bool enterGame)
    {
        // Stays null after CreateEntity below, which is how FirstLoad can still tell a new island
        // from an updated one.
        var scene = GetScene(saved.SceneId);
        scene?.UpdateProperties(saved.ActId, saved);
        if (scene == null)
            Entities.CreateEntity<SceneEntity>(new SceneEntityContext(saved.ActId, saved));
        ActiveRecoverTimer();
        var context = new LoadSceneContext(FirstLoad: scene == null, enterGame, saved);
        foreach (var step in _loadEvents)
            GameEvents.Dispatch(step, context);
        // Comes after the load steps, because an area that AreaModule does not have by now is kept
        // as unknown.
        Unknown.Find(saved);
    }

    /// <summary>
    /// Gives 0 while no island is current, so the level, resource and id getters can be read before
    /// the first entry.
    /// </summary>
    private int GetCurrent(int property) => CurrentScene?.GetIntProperty(property) ?? 0;
}
