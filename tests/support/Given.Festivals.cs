using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.PayConf;

namespace Tests;

public sealed partial class Given
{
    /// <summary>Removes the festivals and gift packs that the options do not ask for from the tables.</summary>
    public static GameOptions WithoutOffers(GameOptions options)
    {
        if (!options.Festivals)
            options = options.WithRows<ActivityConf_Activity_Record>(_ => true, row => row.Switch = 0);
        return options.Gifts
            ? options
            : options
                .WithRows<PayConf_GiftTriggers_Record>(_ => true, row => row.GiftId1 = 0)
                .WithRows<PayConf_Gift_Record>(_ => true, row => row.Trigger = 0)
                .WithRows<PayConf_DailyGift_Record>(_ => true, row => row.Level = int.MaxValue);
    }
}
