/*
 * Changes the type of gift 301 to 2 in the table, then raises the level to bring its window and
 * looks at what the window's own close button opens.
 */
using Hotfix.Game.UI.Activities;
using Tests.Game.Activities;
using XlsxConvert.Auto.PayConf;

namespace Tests.Windows.Tours;

/// <summary>A gift pack that comes only once; the shipped tables have none.</summary>
public sealed class OnceTour : Tour
{
    protected override GameOptions Options =>
        new GameOptions
        {
            Gifts = true,
            Level = 6,
            Saved = Given.TasksDone,
        }.WithRows<PayConf_Gift_Record>(row => row.GiftId == 301, row => row.Types_ = 2);

    protected override void Walk()
    {
        Game.LevelUp();
        WaitFor<TimeLimitGiftWindow>();
        Look("pack", after: 3);
        Open("Gift/ButtonClose", "leave");
    }
}
