using Hotfix.Game.UI.Setting;
using Tests.Game.Login;

namespace Tests.Windows.Tours;

/// <summary>A build for a store that signs the player in itself.</summary>
public sealed class PlatformTour : Tour
{
    protected override GameOptions Options => Title.Of("quick");

    protected override void Walk()
    {
        Look("title", "LoginLayer");
        Game.Tap("Privacy/ToggleRead");
        Game.Tap("QuickLoginPanel/QuickLogin");
        Game.UntilIsland();
        CloseAll(2);
        Given.View<SettingPanel>();
        Look("settings", "SettingPanel");
    }
}
