/*
 * Starts with release set to 0, opens the command window by its button and steps through its tabs,
 * then creates the purchase and information windows directly, since no button is tapped for them.
 */
using Hotfix.Game.UI.GM;

namespace Tests.Windows.Tours;

public sealed class ConsoleTour : Tour
{
    protected override GameOptions Options => new GameOptions { Level = 6 }.WithConfig(new { release = 0 });
    protected override bool IsForDevelopers => true;

    protected override void Walk()
    {
        Open("ButtonGM", "commands");
        Open("GMWindow/Tab2", "banners");
        Open("GMWindow/Tab3", "list");
        CloseAll();
        Given.View<IAPDebugWindow>();
        Look("purchases");
        CloseAll();
        Given.View<DebugInfoPanel>();
        Look("debug-info");
    }
}
