using Clientproto;
using XlsxConvert.Auto.ShopConf;

namespace Hotfix.Game.Modules;

/// <summary>The shops of all islands. This file holds the offers and decides which of them are shown.</summary>
public sealed partial class ShopModule : ModuleBase, ISavesState
{
    private const int CurrentScene = -1;

    private readonly List<IUniversalTrigger> _triggers = [];

    /// <summary>The server reported new goods on Murmur Isle, and the player has not been there in this run.</summary>
    private bool _hasViceIslandRedPoint;

    /// <summary>By island and page: the offers that are shown, in their order.</summary>
    public Dictionary<int, Dictionary<ShopType, List<ShopItemObj>>> MainShopDic { get; } = [];

    /// <summary>By island and id: all offers.</summary>
    public Dictionary<int, Dictionary<int, ShopItemObj>> MainShopItemDic { get; } = [];

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;

    /// <summary>1 when a free gift waits on this page, else 0.</summary>
    public int GetFreeGiftNum(int sceneId, ShopType type)
    {
        bool isSecond = sceneId == SceneDef.MysterySceneId;
        // The travel button must not show a red dot for a shop that the player cannot open yet.
        if (
            isSecond
            && sceneId != CurrentSceneId
            && GetModule<UiBlockingModule>().GetLockState(UiBlockType.MysteryShopUi)?.IsUnLocked() == false
        )
            return 0;
        return isSecond && _hasViceIslandRedPoint || GetPage(sceneId, type).Any(offer => offer.IsGiftWaiting) ? 1 : 0;
    }

    /// <summary>Empty for a page that the island does not have.</summary>
    public IReadOnlyList<ShopItemObj> GetPage(int sceneId, ShopType type) =>
        MainShopDic.GetValueOrDefault(sceneId)?.GetValueOrDefault(type) ?? [];

    /// <summary>Rebuilds the pages according to the open areas and discovered goods.</summary>
    public void CheckUnlock(int sceneId = CurrentScene)
    {
        sceneId = sceneId == CurrentScene ? CurrentSceneId : sceneId;
        if (!MainShopDic.TryGetValue(sceneId, out var pages))
            return;
        OneTimeFreeShopItemResetState();
        foreach (var page in pages.Values)
            page.Clear();
        foreach (var offer in OffersOf(sceneId))
        {
            offer.IsAreaOpen |= GetModule<AreaModule>().GetArea(sceneId, offer.LimitArea) is { State: AreaState.Activated };
            if (PutOnShelf(offer))
                pages[offer.ShopPageType].Add(offer);
        }
        foreach (var page in pages.Values)
            page.Sort();
        GameEvents.Dispatch(EventIdDef.ShopInfoChange);
    }

    [Event(EventIdDef.EnterGame)]
    public void OnEnterGame(IEvent e) =>
        _hasViceIslandRedPoint = e.TryGetContext<EnterGameContext>(out var game) && game.Data.HasViceShopRedPoint;

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (!e.TryGetContext<LoadSceneContext>(out var loaded) || !loaded.FirstLoad)
            return;
        var saved = loaded.Data.ShopData ?? new();
        SetPurchaseTimes(loaded.Data.SceneId, saved);
        LastRefreshTimeDic[loaded.Data.SceneId] = ServerClock.Past(saved.LastRefreshTime);
        AddTrigger();
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (!e.TryGetContext(out int sceneId))
            return;
        var travel = GetModule<TravelModule>();
        _hasViceIslandRedPoint =
            _hasViceIslandRedPoint
            && sceneId != SceneDef.MysterySceneId
            && travel.GetSceneConfig(SceneDef.MysterySceneId) is { } isle
            && travel.IsTravelUnlock(isle.Type, isle.Condition);
        ReStartTimer();
        CheckUnlock(sceneId);
    }

    /// <summary>Replaces the offers of outdated crops with their successors.</summary>
    [Event(EventIdDef.GoodsCropChange)]
    public void OnCropChange(IEvent e)
    {
        if (e.TryGetContext<IReadOnlyDictionary<int, int>>(out var successors))
            foreach (var offer in GetPage(SceneDef.MainSceneId, ShopType.Material))
                offer.RewardItem = successors.GetValueOrDefault(offer.RewardItem, offer.RewardItem);
    }

    public void Save(SetData state)
    {
        var saved = state.Scene.ShopData = new() { LastRefreshTime = LastRefreshTimeDic.GetValueOrDefault(CurrentSceneId) };
        foreach (var offer in OffersOf(CurrentSceneId))
        {
            saved.ShopBuyData[offer.ShopId] = offer.BuyTimes;
            if (offer.Refresh > 0)
                saved.RandItems[offer.ShopId] = offer.RewardItem;
        }
    }

    protected override void OnActivate() => InitShopInfo();

    private void InitShopInfo()
    {
        foreach (var island in GameTables.All<ShopConf_Shop_Record>().GroupBy(row => row.Scene, row => new ShopItemObj(row)))
        {
            MainShopItemDic[island.Key] = island.ToDictionary(offer => offer.ShopId);
            MainShopDic[island.Key] = island.GroupBy(offer => offer.ShopPageType).ToDictionary(page => page.Key, page => page.ToList());
        }
    }

    private void SetPurchaseTimes(int sceneId, ShopData saved)
    {
        foreach (var offer in OffersOf(sceneId))
        {
            offer.IsAreaOpen = false; // an activity's island begins anew with each activity
            offer.BuyTimes = saved.ShopBuyData.GetValueOrDefault(offer.ShopId);
            if (offer.Refresh > 0)
                offer.RewardItem = saved.RandItems.GetValueOrDefault(offer.ShopId);
        }
    }

    private IEnumerable<ShopItemObj> OffersOf(int sceneId) => MainShopItemDic.TryGetValue(sceneId, out var offers) ? offers.Values : [];

    /// <summary>Draws the goods of a random offer that has none yet. Returns false when the offer is not shown.</summary>
    private static bool PutOnShelf(ShopItemObj offer)
    {
        if (offer.IsAreaOpen && ShopSurprises.IsUndiscovered(offer.LimitItemId))
            return false;
        if (offer.IsWand && !GetModule<AreaModule>().NeedsLight)
            return false;
        if (offer.IsKeepsakeBox && GetModule<NpcModule>().SearchCurrentMergeCharacter() == 0)
            return false;
        if (offer.Refresh > 0)
        {
            if (offer.RewardItem < 1)
                offer.RewardItem = ShopSurprises.RandomGoodsId(offer.Refresh);
            if (offer.RewardItem < 1)
                return false;
            offer.Desc = ShopSurprises.GetPhotoAlbumTitle(offer.Refresh, offer.RewardItem);
        }
        return offer.Hide < 1 || ShopSurprises.IsUndiscovered(offer.Hide);
    }

    /// <summary>Waits for the end of each lesson that makes an offer free.</summary>
    private void AddTrigger()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        _triggers.ForEach(trigger => triggers.RemoveTrigger(trigger));
        _triggers.Clear();
        foreach (int groupId in MainShopItemDic.Keys.SelectMany(OffersOf).Select(offer => offer.Guide).Where(IsLessonDue).Distinct())
            _triggers.Add(triggers.AddTrigger(TriggerTypeDef.CompleteGuideGroup, new UTACompleteGuideGroup(groupId), OnCompleteGuideGroup));
    }

    private void OnCompleteGuideGroup(IUniversalTrigger trigger)
    {
        var changed = OneTimeFreeShopItemResetState();
        GameEvents.Dispatch(EventIdDef.ShopInfoChange);
        GameEvents.Dispatch(EventIdDef.ShopItemStateChange, changed);
        _triggers.Remove(trigger);
        GetModule<UniversalTriggerModule>().RemoveTrigger(trigger);
    }

    /// <summary>Updates the offers that are free during a lesson, and returns the ids of those whose price changed.</summary>
    private List<int> OneTimeFreeShopItemResetState()
    {
        var changed = OffersOf(CurrentSceneId).Where(offer => offer.IsFreeOnce != IsLessonDue(offer.Guide)).ToList();
        changed.ForEach(offer => offer.IsFreeOnce = !offer.IsFreeOnce);
        return changed.ConvertAll(offer => offer.ShopId);
    }

    private static bool IsLessonDue(int groupId) => groupId > 0 && !GetModule<GuideModule>().GuideGroupIsComplete(groupId);
}
