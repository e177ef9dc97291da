using Clientproto;
using XlsxConvert.Auto.SpiritConf;

namespace Hotfix.Game.Modules;

public sealed partial class SceneManual
{
    private const string PrefsKeyName = "FirstScratcherPower";

    /// <summary>Milliseconds for which the prize is seen before it flies.</summary>
    private const int RevealDelay = 500;

    private readonly List<SpiritConf_Lottery_Record> _boxes = [.. GameTables.All<SpiritConf_Lottery_Record>()];

    private ManualShopItemObj? Scratcher => _manualItemDic.GetValueOrDefault(ManualShopItemType.Scratcher);
    private ScratcherCard? Card => Scratcher?.Card;

    public bool FirstScratcherIsReceive() => Card is { ContinueTime: > 0 };

    /// <summary>The time that lies the offset before an active card's cooldown starts; false when that time has passed.</summary>
    public bool TryGetScratcherDisappearTime(int offset, out long time)
    {
        time = Card is { IsActive: true, IsTimed: true } card ? card.EndTime - offset : 0;
        return ServerClock.Now < time;
    }

    /// <summary>Scratches a cell, unless it is already open or the card is not active.</summary>
    public void ScratcherReceive(int index)
    {
        if (Scratcher is not { Card: { IsActive: true } card } offer || card.OpenCard.ContainsKey(index))
            return;
        int power = card.OpenCard[index] =
            ClaimFirstPrize() ?? _boxes.Find(box => box.BoxId == card.CardList[index])?.Number ?? _boxes.Min(box => box.Number);
        int total = card.OpenCard.Values.Sum();
        card.ContinueTime = ServerClock.Now;
        card.Status =
            total >= FunctionUtils.GetIntValue(FunctionIdDef.MaxScratcherPower)
                ? EmActionShopCardStatus.ActionMax
                : EmActionShopCardStatus.Cooldown;
        Purse.Add(ResourceType.Power, power, PowerDelay);
        Report(
            new PARManualShopScratcher
            {
                ChooseIndex = index,
                TotalPower = total,
                State = card.Status,
                CardTime = card.ContinueTime,
                CurTime = card.ContinueTime,
                ResourceChange = new() { AddResources = { [(int)ResourceType.Power] = power } },
            }
        );
        if (FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) == 1)
            ScratcherVideo.IsWatched = false;
        PlayEffect(offer, power, RevealDelay);
    }

    /// <summary>True when the card has entered another period.</summary>
    public bool ScratcherTimerAction()
    {
        if (Card is not { IsTimed: true } card || ServerClock.Now < card.EndTime)
            return false;
        card.Advance(ServerClock.Now);
        Report(
            new PARManualShopScratcherRefresh
            {
                CurTime = ServerClock.Now,
                State = card.Status,
                CardTime = card.ContinueTime,
            }
        );
        return true;
    }

    private void InitScratcher(ActionShop saved) =>
        Scratcher?.Card = new()
        {
            Status = saved.Status,
            ContinueTime = ServerClock.Past(saved.StatusTime),
            CardList = [.. saved.CardList],
            OpenCard = new(saved.OpenCardList),
        };

    private void ManualShopScratcherNovice()
    {
        if (Card is { ContinueTime: 0 })
            SetScratcherFirst();
    }

    /// <summary>A player's first card has no timing, and is drawn anew at each start until it is scratched.</summary>
    private void SetScratcherFirst() => Scratcher?.Card = new() { Status = EmActionShopCardStatus.Active, CardList = CreatScratcher() };

    /// <summary>Deals the card of a new day.</summary>
    private void UpdateScratcher() =>
        Scratcher?.Card = new()
        {
            Status = EmActionShopCardStatus.Active,
            ContinueTime = DayStart,
            CardList = CreatScratcher(),
        };

    /// <summary>Draws one cell per prize row; the same prize may lie under several cells.</summary>
    private List<int> CreatScratcher()
    {
        var chances = _boxes.ConvertAll(box => box.Chance);
        return _boxes.ConvertAll(_ => _boxes[RandomUtils.RandomIndexInChanceList(chances)].BoxId);
    }

    /// <summary>The fixed prize of a player's first scratch on this computer; null for all later ones.</summary>
    private static int? ClaimFirstPrize()
    {
        string uid = HotfixApp.GetModule<PlayerModule>().UID;
        if (PlayerPrefsUtils.GetInt(PrefsKeyName, uid) != 0)
            return null;
        PlayerPrefsUtils.SetInt(PrefsKeyName, uid, 1);
        PlayerPrefsUtils.Save();
        return FunctionUtils.GetTruncatedValue(FunctionIdDef.FirstScratcherPower) is > 0 and var prize ? prize : null;
    }
}
