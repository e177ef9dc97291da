using System.Numerics;
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Gift packs that an event of the game puts on sale for a while. This file keeps, sells and saves them.</summary>
public sealed partial class TimeLimitGiftModule : ModuleBase, ISavesState
{
    private const string PrefsKeyGiftEnd = "TimeLimitGiftEndKey";

    /// <summary>Saved instead of the opening time when a pack was bought or ran out.</summary>
    private const long Removed = -1;

    /// <summary>When each pack opened; 0 for one that is offered only once.</summary>
    private Dictionary<int, long> _saveGiftData = [];
    private int _totalPay,
        _totalConsumeDiamond,
        _totalConsumePower;

    /// <summary>Whether gift packs, including daily ones, are switched on.</summary>
    public static bool IsEnabled => FunctionUtils.GetTruncatedValue(FunctionIdDef.PackGiftBuyEnable) == 1;

    /// <summary>The cool-down in seconds before an ended pack may open again.</summary>
    public static int TimeLimitGiftInterval => FunctionUtils.GetIntValue(FunctionIdDef.TimeLimitGiftTriggerCD);

    /// <summary>By id, in the order of the table.</summary>
    public Dictionary<int, TimeLimitGiftObj> TimeLimitGiftDic { get; } = [];

    /// <summary>The packs that have a button on the home screen.</summary>
    public List<int> ContentBtn { get; } = [];

    /// <summary>The pack whose purchase is in progress, or 0.</summary>
    public int GiftIdBeingPurchased { get; private set; }

    private static SceneModule Scenes => GetModule<SceneModule>();
    private static ActivityModule Activities => GetModule<ActivityModule>();

    public static string GetWindowPrefab(int layout) => $"{PathDef.TimeLimitGiftPrefabDir}TimeLimitGifWindow{layout}.prefab";

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (e.TryGetContext<S2C_Login>(out var login))
            _totalPay = login.TotalPay;
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterGameAfter(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var game))
            return;
        TimeLimitGiftDic.Clear();
        GameTables.Reader.TraverseAllRecord<PayConf_Gift_Record>(row => TimeLimitGiftDic.Add(row.GiftId, new(row)));
        _saveGiftData = game.Data.TimeGifts.ToDictionary(gift => gift.Key, gift => ServerClock.Past(gift.Value));
        foreach (var (giftId, openTime) in _saveGiftData)
            if (TimeLimitGiftDic.TryGetValue(giftId, out var gift))
            {
                gift.StartTime = GetStartTime(gift, openTime);
                gift.State = gift.LeftTime > 0 ? GiftState.Open : GiftState.Over;
            }
        LoadTotalData(game.Data.AccUseDiamond, game.Data.Scene.AccUseAction);
        RegisterTriggers();
    }

    public void LoadTotalData(int diamonds, int power) => (_totalConsumeDiamond, _totalConsumePower) = (diamonds, power);

    public int GetTotalConsumeDiamond() => _totalConsumeDiamond;

    public int GetTotalConsumePower() => _totalConsumePower;

    public IReadOnlyDictionary<int, long> SaveGiftData() => _saveGiftData;

    public void Save(SetData state)
    {
        state.TimeGifts.Add(_saveGiftData);
        (state.AccUseDiamond, state.Scene.AccUseAction) = (_totalConsumeDiamond, _totalConsumePower);
    }

    public void AddContentBtn(int giftId)
    {
        if (!ContentBtn.Contains(giftId))
            ContentBtn.Add(giftId);
    }

    public void GiftOver(int giftId) => TimeLimitGiftDic[giftId].State = GiftState.Over;

    /// <summary>Marks the pack as ended in the saved state, and starts its cool-down.</summary>
    public void RemoveGift(int giftId)
    {
        ContentBtn.Remove(giftId);
        _saveGiftData[giftId] = Removed;
        GiftPrefs.SaveTime(PrefsKeyGiftEnd, giftId, ServerClock.Now);
    }

    public GiftState GetGiftState(int giftId) => TimeLimitGiftDic.GetValueOrDefault(giftId)?.State ?? GiftState.Waiting;

    /// <summary>The packs with a button and time left that this island shows.</summary>
    public List<TimeLimitGiftObj> GetGiftsByScene(int sceneId) =>
        [
            .. ContentBtn
                .Select(TimeLimitGiftDic.GetValueOrDefault)
                .OfType<TimeLimitGiftObj>()
                .Where(gift => gift is { State: GiftState.Open, GiftClass: not TimeLimitGiftClass.OnceGift, LeftTime: >= 1 })
                .Where(gift => SceneUtils.CheckSceneIdIn(gift.GiftScene, sceneId)),
        ];

    public List<TimeLimitGiftObj> GetGifts() => GetGiftsByScene(Scenes.CurrentSceneId);

    /// <summary>A festival's pack stays on show after its purchase; all others end with it.</summary>
    public bool IsBoughtActGift(TimeLimitGiftObj gift) =>
        gift.GiftClass == TimeLimitGiftClass.ActGift && Activities.HasPurchaseActGift(ActivityType.ActGift, gift.GiftId);

    /// <summary>Buys a pack. Its goods arrive in a bubble at this world position of the interface.</summary>
    public async Task<bool> Purchase(int giftId, Vector3 bubblePos)
    {
        GiftIdBeingPurchased = giftId;
        bool isBought = await GetModule<PayModule>().Purchase(EmShopType.Gift, giftId, ShippingExtraData.ToUI(bubblePos));
        GiftIdBeingPurchased = 0;
        return isBought;
    }

    /// <summary>Takes a pack off sale when its order ships, so that the upload with its goods also says that it was bought.</summary>
    public void OnShipped(int giftId)
    {
        if (!TimeLimitGiftDic.TryGetValue(giftId, out var gift))
            return;
        if (gift.GiftClass == TimeLimitGiftClass.ActGift)
            Activities.PurchaseActGift(ActivityType.ActGift, giftId);
        else
        {
            GiftOver(giftId);
            RemoveGift(giftId);
        }
        GameEvents.Dispatch(EventIdDef.GiftPurchaseSuccess, giftId);
    }
}
