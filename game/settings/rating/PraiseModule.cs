/*
 * Tracks which rating occasions are used up, decides when to ask and pays the reward. OnEnterGame
 * restores the state, loads the address rows and then registers the triggers, in that order,
 * because Register walks over the occasions just restored. A trigger that fires calls OnMoment,
 * which may dispatch PopUpPraiseDialog with the occasion's id. PraiseDialog calls SetReward, and
 * OnGameFocusChange pays that reward. Save writes the same two values that
 * SetPraiseInfoByServerData reads: the used ids and the day.
 */
using Clientproto;
using GameEngine;
using Hotfix.Game.UI.Rating;
using XlsxConvert.Auto.CommentConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// Asks for a rating on the occasions of the comment table: each at most once, and at most one per UTC day. The reward is granted when
/// the game regains the focus after the opened page.
/// </summary>
public sealed class PraiseModule : ModuleBase, ISavesState
{
    private const int FlightMilliseconds = 700;

    private readonly OrderedDictionary<int, PraiseInfo> _praiseInfos = [];
    private Dictionary<int, CommentConf_Address_Record> _praiseAddress = [];
    private readonly Dictionary<int, IUniversalTrigger> _trigger = [];

    /// <summary>The start of the UTC day of the last prompt; 0 before the first.</summary>
    private long _day;
    private PraiseReward? _praiseReward;

    public bool CanRate => Links.CanOpen(GetAddressAndRewardInfo(PraiseInfoDef.Score)?.Address);

    public bool CanComplain => Links.CanOpen(GetAddressAndRewardInfo(PraiseInfoDef.MakeComplaints)?.Address);

    private static UniversalTriggerModule Triggers => GetModule<UniversalTriggerModule>();

    public PraiseInfo GetPraiseInfo(int id) => _praiseInfos[id];

    /// <summary>Returns null when the table lacks the row; the dialog then hides that button.</summary>
    public CommentConf_Address_Record? GetAddressAndRewardInfo(int id) => _praiseAddress.GetValueOrDefault(id);

    /// <summary>Replaces a reward that is still pending.</summary>
    public void SetReward(PraiseReward reward) => _praiseReward = reward;

    public void SetDayTag(long day) => _day = day;

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterGame(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var entry))
            return;
        // A player without saved data gets an empty Praise, so no occasion is used up and the day
        // is 0.
        SetPraiseInfoByServerData(entry.Data.Praise ?? new());
        SetAddressAndRewardInfo();
        Register();
    }

    [Event(SysEventIdDef.GameFocusChange)]
    public void OnGameFocusChange(IEvent e)
    {
        if (!e.TryGetContext(out bool hasFocus) || !hasFocus || _praiseReward is not { } reward)
            return;
        // Cleared before the type check and the payout, so one SetReward pays at most once, and a
        // reward whose type is neither 1 nor 2 is dropped.
        _praiseReward = null;
        if (reward.Type is not (PraiseInfoDef.Diamond or PraiseInfoDef.Gold))
            return;
        var type = reward.Type == PraiseInfoDef.Diamond ? ResourceType.Diamond : ResourceType.Gold;
        GameEvents.Dispatch(
            EventIdDef.UIPlayEffect,
            new UIPlayEffectEventContext(reward.RewardTransform, 0) { ResourcesContexts = { new(type, reward.Count) } }
        );
        GetModule<PlayerModule>().AddPlayerResources(type, reward.Count, FlightMilliseconds, sendEvent: true);
    }

    public void SetInitPraiseInfo()
    {
        // Add throws on an id that is already there, so entering the game again needs an empty
        // dictionary. Two table rows with the same id would throw as well.
        _praiseInfos.Clear();
        GameTables.Reader.TraverseAllRecord<CommentConf_Comment_Record>(row => _praiseInfos.Add(row.Id, new(row)));
    }

    /// <summary>Ids that the table no longer has are dropped.</summary>
    public void SetPraiseInfoByServerData(Praise data)
    {
        // Must run before the flags are set, since it replaces the PraiseInfo objects with new
        // ones whose State is false.
        SetInitPraiseInfo();
        foreach (int id in data.PraiseList)
            _praiseInfos.GetValueOrDefault(id)?.State = true;
        SetDayTag(data.LastPraiseDay);
    }

    public void SetAddressAndRewardInfo() => _praiseAddress = GameTables.All<CommentConf_Address_Record>().ToDictionary(row => row.Id);

    public Praise GetPraiseData() =>
        new() { LastPraiseDay = _day, PraiseList = { _praiseInfos.Values.Where(info => info.State).Select(info => info.Config.Id) } };

    public void Save(SetData state) => state.Praise = GetPraiseData();

    private void Register()
    {
        foreach (var info in _praiseInfos.Values)
            RegisterOne(info);
        Triggers.AddTrigger(
            TriggerTypeDef.PopUpPraise,
            UniversalTriggerArgs.Empty,
            new UTHCreateNonOverlayableTopView<PraiseDialog>(passTriggerAsViewParams: true, TriggerPriorityDef.Low)
        );
    }

    private void RegisterOne(PraiseInfo info)
    {
        int condition = info.Config.Condition;
        (TriggerTypeDef, UniversalTriggerArgs)? moment = (PraiseType)info.Config.Type switch
        {
            PraiseType.Merge => (TriggerTypeDef.MergeGoods, new UTAMergeGoods(condition)),
            PraiseType.Build => (TriggerTypeDef.CompleteBuildGoods, new UTACompleteBuildGoods(condition)),
            PraiseType.UnLockArea => (TriggerTypeDef.ActiveSpecifiedArea, new UTAActiveSpecifiedArea(condition)),
            _ => null,
        };
        // The pattern does not match null, so an occasion of any other type gets no trigger.
        if (moment is var (type, args))
            _trigger[info.Config.Id] = Triggers.AddTrigger(type, args, _ => OnMoment(info));
    }

    private void OnMoment(PraiseInfo info)
    {
        // The occasion was used up earlier, in this session or in the saved data. Register adds
        // triggers for saved ones too, and such a trigger is removed here when it next fires.
        if (info.State)
        {
            if (_trigger.Remove(info.Config.Id, out var trigger))
                Triggers.RemoveTrigger(trigger);
            return;
        }
        // Set before the day check, so a second occasion on the same day is used up without a
        // prompt.
        info.State = true;
        // Integer division cuts the clock down to midnight UTC: with 86,400 seconds in a day,
        // 1,000,000 gives 11 and then 950,400. Times on the same day yield the same number, so
        // comparing it with _day for equality is enough.
        long today = ServerClock.Now / DateTimeUtils.SecondsInDay * DateTimeUtils.SecondsInDay;
        if (today == _day)
            return;
        SetDayTag(today);
        if (FunctionUtils.GetIntValue(FunctionIdDef.GoodBtnOpen) == 1 && (CanRate || CanComplain))
            GameEvents.Dispatch(EventIdDef.PopUpPraiseDialog, info.Config.Id);
    }
}
