/*
 * Shows the loading panel, sends it progress events and reads its slider, pictures and tip. Report
 * dispatches one stage with its total and finished counts and reads the bar straight after,
 * without a step, so the panel has to react within the dispatch. A run lasts from the first
 * ShowLoadingPanel to HideLoadingPanel.
 */
using Game;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.Permanent;

namespace Tests.Game.Login;

public sealed class LoadingPanelTests
{
    private static IUIManager UI => HotfixApp.Instance().GetUIManager();

    private static float Bar(WholeGame game) => game.Find("LoadingPanel/SliderLoading")!.GetComponent<Slider>()!.Value;

    [Fact]
    public void The_bar_follows_the_stages_of_each_run()
    {
        using var game = new WholeGame(Title.Of());
        // The second run starts after the bar stood at 100, and must begin at 0 again.
        for (int run = 0; run < 2; run++)
        {
            UI.ShowLoadingPanel(isLogin: false);
            Assert.Equal(0, Bar(game));
            Assert.Equal(0, Report(game, LoadingType.Prefab, 4, 0));
            // The prefab stage fills 0 to 25, so 2 of 4 gives 12.5. Effects go on from 25, and 1
            // of 2 adds another 12.5.
            Assert.Equal(12.5f, Report(game, LoadingType.Prefab, 4, 2));
            Assert.Equal(25, Report(game, LoadingType.Prefab, 4, 4));
            Assert.Equal(37.5f, Report(game, LoadingType.Effects, 2, 1));
            // A stage with nothing to load has a count of zero and must still reach its mark.
            Assert.Equal(90, Report(game, LoadingType.Fog, 0, 0));
            Assert.Equal(100, Report(game, LoadingType.Finish, 0, 0));
            UI.HideLoadingPanel();
        }
    }

    [Fact]
    public void A_journey_shows_one_picture_and_a_login_a_tip()
    {
        using var game = new WholeGame(Title.Of());
        UI.ShowLoadingPanel(isLogin: false);
        var pictures = game.Find("LoadingPanel/ImageBackground2")!.Transform;
        Assert.Single(Enumerable.Range(0, pictures.ChildCount), i => pictures.GetChild(i).Object.ActiveInHierarchy);
        Assert.False(game.IsShown("SliderLoading/TextTip"));

        // Showing the panel again without hiding it keeps the look of the current run; only after
        // hiding does the login look appear.
        UI.ShowLoadingPanel(isLogin: true);
        Assert.False(game.IsShown("SliderLoading/TextTip"), "The run has begun with a picture.");
        UI.HideLoadingPanel();
        UI.ShowLoadingPanel(isLogin: true);
        Assert.True(game.IsShown("SliderLoading/TextTip"));
        Assert.False(game.IsShown("LoadingPanel/ImageBackground2"));
    }

    private static float Report(WholeGame game, LoadingType stage, int count, int finished)
    {
        GameApp.Instance().GetEventDispatcher().DispatchEvent((int)EventIdDef.UILoadingChange, new LoadingContext(stage, count, finished));
        return Bar(game);
    }
}
