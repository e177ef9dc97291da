using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>A gift pack: its row of the table and whether it is on sale. Times are in seconds.</summary>
public sealed class TimeLimitGiftObj(PayConf_Gift_Record row)
{
    public GiftState State { get; set; } = GiftState.Waiting;

    /// <summary>0 until it opens, and always for a pack that is offered only once.</summary>
    public long StartTime { get; set; }
    public long LeftTime => StartTime + ContinueTime - ServerClock.Now;

    public TimeLimitGiftType Type => TimeLimitGiftType.NoviceGift;
    public TimeLimitGiftClass GiftClass => (TimeLimitGiftClass)row.Types_;
    public int GiftId => row.GiftId;
    public int ContinueTime => row.Time;
    public List<Reward> RewardList { get; } = [.. RewardUtils.TravelRewards(row.Reward)];
    public int Price => row.Price;
    public int PayId => row.PayId;
    public int Discount => row.Discount;

    /// <summary>The trigger that opens the pack on the island <see cref="SceneId"/> without a row of the trigger table.</summary>
    public TimeLimitGiftTrigger Trigger => (TimeLimitGiftTrigger)row.Trigger;
    public int TriggerCondition => row.TriggerConditions;
    public int SceneId => row.SceneId;

    /// <summary>The islands that show the pack, such as "1_4".</summary>
    public string GiftScene => row.GiftScene;

    /// <summary>Whether the pack's window opens by itself once a day.</summary>
    public bool PopsUp => row.PopUp != 0;

    /// <summary>The template of the pack's button on the home screen.</summary>
    public string Icon => row.Icon;
    public int Interface => row.Interface;
    public string Name => row.Name;
    public string Desc => row.Description;
    public string DiscountTag => row.Tag;
    public string ItemIcon1 => row.ItemIcon1;
    public string ItemIcon2 => row.ItemIcon2;
    public string ExtraGiftName => row.ExtraGiftName;
    public string AddrLink => row.AddrLink;
}
