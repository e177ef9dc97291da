using Hotfix.Engine;
using Hotfix.Game.UI.Login;
using Ostrel.UI;
using Tests.Game.Login;

namespace Tests.Windows.Tours;

public sealed class TitleTour : Tour
{
    private const int LoadingTips = 9;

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
        var tip = Game.Find("LoadingPanel/TextTip")!.GetComponent<UIText>()!;
        for (int i = 1; i <= LoadingTips; i++)
        {
            tip.SetLocalizeId($"ID_TIPSA_{i}");
            Game.Step();
            Check("loading", "LoadingPanel");
        }
        screen.HideLoadingPanel();
    }
}
