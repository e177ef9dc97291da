using Hotfix.Engine;
using Hotfix.Game.UI.Login;
using Tests.Game.Login;

namespace Tests.Windows;

public sealed class TitleTour : Tour
{
    protected override GameOptions Options => Title.Of();

    protected override void Walk()
    {
        Look("screen", "LoginLayer");
        Given.View<LoginWays>();
        Look("other-ways");
        CloseAll();

        var screen = HotfixApp.Instance().GetUIManager();
        screen.ShowWaitingPanel();
        Look("waiting", "WaitingPanel", after: 2);
        screen.HideWaitingPanel();
        screen.ShowLoadingPanel();
        Look("loading", "LoadingPanel");
        screen.HideLoadingPanel();
    }
}
