using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The tea shops of the main island and of festival islands. Methods without a scene id act on the current island.</summary>
public sealed class ManualShopModule : ModuleBase, ISavesState
{
    private const float TimerInterval = 1;

    private readonly Dictionary<int, SceneManual> _sceneManuals = [];
    private int _timerHandle;

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;
    private SceneManual? Current => _sceneManuals.GetValueOrDefault(CurrentSceneId);

    /// <summary>Only the main island's card can be scratched.</summary>
    private SceneManual? CurrentIfMain => CurrentSceneId == SceneDef.MainSceneId ? Current : null;

    public static AdvertisingType GetAdvertisingType(int sceneId) =>
        SceneDef.IsActivityScene(sceneId) ? AdvertisingType.ActivityPowerAd : AdvertisingType.PowerAd;

    public AdvertisingType GetAdvertisingType() => GetAdvertisingType(CurrentSceneId);

    public int GetFreeGiftNum() => Current?.GetFreeGiftNum() ?? 0;

    public ManualShopStateType GetShopState() => Current?.State ?? ManualShopStateType.Novice;

    /// <summary>The live list; null on an island without a tea shop.</summary>
    public List<ManualShopItemObj>? GetManualShopList() => Current?.ManualShopList;

    public void RefreshItemListInfo() => Current?.RefreshItemListInfo();

    /// <inheritdoc cref="SceneManual.Purchase"/>
    public bool Purchase(ManualShopItemObj item, bool isExchange) => Current?.Purchase(item, isExchange) ?? false;

    public bool FirstScratcherIsReceive() => CurrentIfMain?.FirstScratcherIsReceive() ?? false;

    public void ScratcherReceive(int index) => CurrentIfMain?.ScratcherReceive(index);

    /// <summary>Always asks the main island's card, wherever the player is.</summary>
    public bool TryGetScratcherDisappearTime(int offset, out long time)
    {
        time = 0;
        return _sceneManuals.TryGetValue(SceneDef.MainSceneId, out var shop) && shop.TryGetScratcherDisappearTime(offset, out time);
    }

    public ActionShop? ExportActionShopData(int sceneId) => _sceneManuals.GetValueOrDefault(sceneId)?.ExportActionShopData();

    public void RemoveSceneManual(int sceneId)
    {
        if (SceneDef.IsActivityScene(sceneId))
            _sceneManuals.Remove(sceneId);
    }

    public void Save(SetData state) => state.Scene.ActionShop = ExportActionShopData(CurrentSceneId);

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (!e.TryGetContext<LoadSceneContext>(out var loaded) || !loaded.FirstLoad)
            return;
        int sceneId = loaded.Data.SceneId;
        if (sceneId != SceneDef.MainSceneId && !SceneDef.IsActivityScene(sceneId))
            return;
        var shop = new SceneManual();
        shop.OnLoadScene(loaded.Data);
        _sceneManuals[sceneId] = shop;
    }

    /// <summary>The offers depend on level and hints, which are known only once the island is the current one.</summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e) => RefreshItemListInfo();

    public void StartTimer()
    {
        StopTimer();
        _timerHandle = LoopCall(TimerInterval, TimerAction, immediately: true);
    }

    public void StopTimer()
    {
        RemoveTimer(_timerHandle);
        _timerHandle = 0;
    }

    protected override void OnActivate() => StartTimer();

    private void TimerAction()
    {
        bool hasChanged = false;
        foreach (var shop in _sceneManuals.Values)
        {
            hasChanged |= shop.ShopTimerAction() | shop.ScratcherTimerAction();
            shop.CheckAdPowerCountdown();
        }
        if (hasChanged)
            GameEvents.Dispatch(EventIdDef.ManualShopUpdated);
    }
}
