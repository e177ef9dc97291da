/*
 * Pages through the gift packs and the daily gifts, then skips to the day of the parcel and takes
 * it from its window to the thanks. The clock and the saved gift times in Options are both
 * reckoned from ParcelDay, so they must move together.
 */
using Hotfix.Common.Constant;
using Hotfix.Game.UI.Activities;
using Tests.Game.Activities;
using XlsxConvert.Auto.PayConf;

namespace Tests.Windows.Tours;

public sealed class GiftsTour : Tour
{
    private const int Starter = 301;
    private const string Buy = "PurchaseBtn";

    /// <summary>
    /// One hour after the calendar opens the gift. The game starts a day earlier, and the one-day
    /// skip in Walk lands here.
    /// </summary>
    private static DateTimeOffset ParcelDay =>
        DateTimeOffset.FromUnixTimeSeconds(FestivalPlay.InCalendar(ActivityType.ActGift).OpenTime).AddHours(1);

    protected override GameOptions Options =>
        new GameOptions
        {
            Level = 9,
            Gifts = true,
            Festivals = true,
            Start = ParcelDay.AddDays(-1),
            Saved = state =>
            {
                Given.TasksDone(state);
                // Both ends count, so the six packs 301 to 306 get the game's starting moment as
                // their saved time.
                for (int pack = Starter; pack <= 306; pack++)
                    state.TimeGifts[pack] = ParcelDay.AddDays(-1).ToUnixTimeSeconds();
            },
        }.WithRows<PayConf_Gift_Record>(row => row.GiftId == 307, row => row.AddrLink = "https://example.org/");

    protected override void Walk()
    {
        CloseAll(2);
        Look("entries");
        Open("GiftButton301", "pack-1");
        // The first page is already open, so numbering goes on from 2, and the loop ends when
        // ButtonNext is no longer shown. Three pages give pack-1, pack-2 and pack-3.
        for (int page = 2; Game.IsShown("ButtonNext"); page++)
            Open("ButtonNext", $"pack-{page}");
        CloseAll();
        Open("DailyGiftContent/ImageBG", "daily-1");
        for (int page = 2; Game.IsShown("ButtonNext"); page++)
            Open("ButtonNext", $"daily-{page}");
        CloseAll();

        Game.Skip(TimeSpan.FromDays(1));
        WaitFor<TimeLimitGiftWindow>();
        Look("parcel");
        Open("QuestionBtn", "parcel-question");
        Game.Tap("GiftQuestionDialog/ButtonClose");
        Open(Buy, "parcel-confirm");
        Game.Tap("GiftConfirmDialog/ButtonBuy");
        Game.Until(Game.IsOpen<GiftBuyDialog>, step: .2f);
        Look("parcel-thanks");
    }
}
