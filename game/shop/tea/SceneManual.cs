using Clientproto;
using XlsxConvert.Auto.SpiritConf;

namespace Hotfix.Game.Modules;

/// <summary>The tea shop of one island: everything that gives energy.</summary>
public sealed partial class SceneManual
{
    /// <summary>Milliseconds in which energy flies to its counter.</summary>
    private const int PowerDelay = 1000;

    /// <summary>Milliseconds until the counter shows the gold that an exchange leaves over.</summary>
    private const int SurplusDelay = 800;

    private readonly Dictionary<ManualShopItemType, ManualShopItemObj> _manualItemDic = [];
    private readonly int _maxPurchaseTimes = FunctionUtils.GetIntValue(FunctionIdDef.MaxPurchaseTimes),
        _goldToPower = FunctionUtils.GetIntValue(FunctionIdDef.GoldToPower);
    private int _sceneId;
    private bool _freeFlg;
    private int _giftBuyTimes;

    /// <summary>The start of the server's day on which the packs were last renewed.</summary>
    private long _saveLastRefreshTime;

    /// <summary>The time at which the next video may be watched: 0 while unknown, long.MaxValue once its event was raised.</summary>
    private long _adPowerCountdownTime;

    /// <summary>The offers that are shown, in their order.</summary>
    public List<ManualShopItemObj> ManualShopList { get; } = [];
    public ManualShopStateType State => _freeFlg ? ManualShopStateType.Novice : ManualShopStateType.Normal;

    private bool IsMain => _sceneId == SceneDef.MainSceneId;
    private bool OffersCard => IsMain && Hints.SecondPhysicalIsActive();
    private ManualShopItemObj Gift => _manualItemDic[ManualShopItemType.Gift];
    private AdvertisingType AdType => ManualShopModule.GetAdvertisingType(_sceneId);

    private static long DayStart => HotfixApp.Instance().GetNetworkManager().GetGameServerUpdateStamp();
    private static GuideTipsArrowModule Hints => HotfixApp.GetModule<GuideTipsArrowModule>();

    public void OnLoadScene(Scene data)
    {
        _sceneId = data.SceneId;
        LoadManualShopInfo(data.ActionShop ?? new());
    }

    public ActionShop ExportActionShopData()
    {
        var saved = new ActionShop
        {
            HighActionFreeFlag = _freeFlg,
            HighActionBuyTimes = _giftBuyTimes,
            RefreshTime = _saveLastRefreshTime,
        };
        if (Card is { } card)
            saved.MergeFrom(
                new ActionShop
                {
                    Status = card.Status,
                    StatusTime = card.ContinueTime,
                    CardList = { card.CardList },
                    OpenCardList = { card.OpenCard },
                }
            );
        return saved;
    }

    /// <summary>A new player sees the free gift and nothing else.</summary>
    public void RefreshItemListInfo()
    {
        ManualShopList.Clear();
        if (_freeFlg)
        {
            ManualShopList.Add(_manualItemDic[ManualShopItemType.FreeGift]);
            return;
        }
        ManualShopItemObj?[] offers = [OffersCard ? Scratcher : null, CheckAdGift(), SetSecondGift(), Gift];
        ManualShopList.AddRange(offers.OfType<ManualShopItemObj>());
        GameEvents.Dispatch(EventIdDef.ManualShopInfoChange);
    }

    /// <summary>Does not use the list, which is rebuilt only when the shop opens; the card may have become available since.</summary>
    public int GetFreeGiftNum() => Hints.PhysicalAddButtonActive() && (_freeFlg || OffersCard && Card is { IsActive: true }) ? 1 : 0;

    /// <summary>Returns false, and changes nothing, when the offer is sold out or unaffordable.</summary>
    /// <param name="isExchange">The gold that is missing for the pack is bought with diamonds.</param>
    public bool Purchase(ManualShopItemObj item, bool isExchange)
    {
        int power = item.Action + item.ExAction; // the purchase changes the pack to the next row
        var change = new ResourceChangeInAction();
        if (!TryCharge(item, isExchange, change))
            return false;
        Purse.Add(ResourceType.Power, power, PowerDelay);
        change.AddResources[(int)ResourceType.Power] = power;
        switch (item.Type)
        {
            case ManualShopItemType.SecondGift:
                SendPurchaseDataToSever(ManualShopItemSeverPurchaseType.Custom, change);
                break;
            case ManualShopItemType.Gift:
                SetGiftPurchaseTimesInfo(_giftBuyTimes + 1);
                SendPurchaseDataToSever(ManualShopItemSeverPurchaseType.Conf, change);
                break;
            case ManualShopItemType.Advertise:
                item.StateType = ManualShopItemStateType.OverLocked;
                if (AdvertisingUtils.TryGetShowAdvertisingNextTime(AdType, out long next))
                    _adPowerCountdownTime = next;
                break;
            case ManualShopItemType.FreeGift:
                _freeFlg = false;
                SendPurchaseDataToSever(ManualShopItemSeverPurchaseType.Free, change);
                ManualShopRefresh();
                break;
        }
        PlayEffect(item, power, 0);
        return true;
    }

    /// <summary>True when a new day has begun.</summary>
    public bool ShopTimerAction()
    {
        if (_saveLastRefreshTime >= DayStart)
            return false;
        ManualShopRefresh();
        return true;
    }

    /// <summary>Announces the end of each wait for a video once.</summary>
    public void CheckAdPowerCountdown()
    {
        if (_adPowerCountdownTime == 0 && AdvertisingUtils.TryGetShowAdvertisingNextTime(AdType, out long next))
            _adPowerCountdownTime = next;
        if (ServerClock.Now < _adPowerCountdownTime)
            return;
        _adPowerCountdownTime = long.MaxValue;
        GameEvents.Dispatch(EventIdDef.AdCountdownFinish);
    }

    private void LoadManualShopInfo(ActionShop saved)
    {
        InitNormal();
        (_freeFlg, _saveLastRefreshTime) = (IsMain && saved.HighActionFreeFlag, ServerClock.Past(saved.RefreshTime));
        SetGiftPurchaseTimesInfo(saved.HighActionBuyTimes);
        InitScratcher(saved);
        ManualShopScratcherNovice();
    }

    private void InitNormal()
    {
        foreach (var row in GameTables.All<SpiritConf_Name_Record>().Where(row => row.Scene == _sceneId))
            _manualItemDic.TryAdd((ManualShopItemType)row.Number, new((ManualShopItemType)row.Number, row.Name, row.Resource));
        var free = GetPack(0);
        _manualItemDic[ManualShopItemType.FreeGift] = new(ManualShopItemType.FreeGift, Gift.NameLocalizeId, Gift.IconPath)
        {
            Action = free.Spirit,
            ExAction = free.Additional,
        };
    }

    /// <summary>The first two packs of a day are alike, since row 0 is the free gift.</summary>
    private void SetGiftPurchaseTimesInfo(int buyTimes)
    {
        _giftBuyTimes = buyTimes;
        var pack = GetPack(Math.Clamp(buyTimes, 1, Math.Max(1, _maxPurchaseTimes)));
        (Gift.Action, Gift.ExAction, Gift.Price) = (pack.Spirit, pack.Additional, pack.Price);
        Gift.StateType = buyTimes >= _maxPurchaseTimes ? ManualShopItemStateType.OverLocked : ManualShopItemStateType.Normal;
    }

    private static SpiritConf_Spirit_Record GetPack(int number) => GameTables.Reader.GetRecord<SpiritConf_Spirit_Record>("Number", number)!;

    /// <summary>The video offer, or null when no video is available.</summary>
    private ManualShopItemObj? CheckAdGift()
    {
        bool isTooEarly =
            IsMain && HotfixApp.GetModule<SceneModule>().CurrentLevel < FunctionUtils.GetIntValue(FunctionIdDef.PowerAdLevelLimit);
        if (
            isTooEarly
            || !AdvertisingUtils.CanShowAdvertising(AdType)
            || !_manualItemDic.TryGetValue(ManualShopItemType.Advertise, out var offer)
        )
            return null;
        offer.Action = FunctionUtils.GetIntValue(FunctionIdDef.PowerAdRecoveryValue);
        return offer;
    }

    /// <summary>The offer of energy for all the player's gold; null unless that gold is too little for the pack.</summary>
    private ManualShopItemObj? SetSecondGift()
    {
        int gold = Purse.Count(ResourceType.Gold);
        if (
            _goldToPower < 1
            || gold < _goldToPower
            || gold >= Gift.Price
            || !_manualItemDic.TryGetValue(ManualShopItemType.SecondGift, out var offer)
        )
            return null;
        (offer.Action, offer.Price) = (gold / _goldToPower, gold - gold % _goldToPower);
        return offer;
    }

    private bool TryCharge(ManualShopItemObj item, bool isExchange, ResourceChangeInAction change) =>
        item.Type switch
        {
            ManualShopItemType.Gift => item.StateType != ManualShopItemStateType.OverLocked && TryPay(item, isExchange, change),
            ManualShopItemType.SecondGift => TryPay(item, isExchange: false, change),
            ManualShopItemType.FreeGift => _freeFlg,
            _ => item.Type == ManualShopItemType.Advertise,
        };

    /// <summary>Notes the diamonds paid, and by how much the player's gold has changed.</summary>
    private static bool TryPay(ManualShopItemObj item, bool isExchange, ResourceChangeInAction change)
    {
        int before = Purse.Count(ResourceType.Gold);
        if (isExchange)
        {
            if (!HotfixApp.GetModule<ShopModule>().TryPayByExchange(item.Price, item.DiamondPrice, SurplusDelay))
                return false;
            change.SubResources[(int)ResourceType.Diamond] = item.DiamondPrice;
        }
        else if (!Purse.TryPay(ResourceType.Gold, item.Price))
            return false;
        int gain = Purse.Count(ResourceType.Gold) - before;
        if (gain != 0)
            (gain > 0 ? change.AddResources : change.SubResources)[(int)ResourceType.Gold] = Math.Abs(gain);
        return true;
    }

    /// <summary>
    /// The daily reset: packs return to their first price, and a new card is dealt unless the very first one is still unscratched.
    /// </summary>
    private void ManualShopRefresh()
    {
        _saveLastRefreshTime = DayStart;
        if (Card is { ContinueTime: not 0 })
            UpdateScratcher();
        SetGiftPurchaseTimesInfo(0);
    }

    private void SendPurchaseDataToSever(ManualShopItemSeverPurchaseType type, ResourceChangeInAction change) =>
        Report(
            new PARManualShopPurchase
            {
                ItemType = (EmActionGiftType)type,
                BuyTimes = _giftBuyTimes,
                ResourceChange = change,
            }
        );

    private static void Report(PlayerActionRecord record) => HotfixApp.GetModule<PlayerActionReportModule>().AddActionRecord(record);

    private static void PlayEffect(ManualShopItemObj item, int power, int delay)
    {
        if (item.BtnTransform != null)
            RewardFlight.Start(item.BtnTransform, ResourceType.Power, power, delay);
    }
}
