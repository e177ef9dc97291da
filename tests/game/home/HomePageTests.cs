using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using Ostrel.UI;
using Tests.Framework;

namespace Tests.Game.Home;

public sealed class HomePageTests
{
    private const string LevelPanel = "PanelBG/PanelTop/Head/ResourcesExpSubPanel/Progress";

    [Theory]
    [InlineData(1, "MainHomePage")]
    [InlineData(2, "MysteryHomePage")]
    [InlineData(4, "ActivityHomePage")]
    public void Each_island_has_its_page(int sceneId, string page)
    {
        using var home = new TestHome(sceneId);
        Assert.Equal(page, TestHome.Page.Name);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    public void Every_button_that_is_seen_answers(int level)
    {
        using var home = new TestHome(level: level);
        var buttons = new List<UIButton>();
        TestHome.Page.GetComponentsInChildren(buttons, includeInactive: false);
        foreach (var button in buttons.Where(button => button.Interactable && button.Object.Name != "CutTimeBg")) // that one only shows a time
        {
            home.Events.Clear();
            home.Tap(button.Object);
            home.Seconds(.5);
            Assert.True(home.Events.Count > 0, $"Nothing happens at {button.Object.Path}");
            foreach (var panel in home.Told<View>(EventIdDef.UICreatePanel).ToList())
                panel.Recycle();
        }
    }

    [Fact]
    public void What_is_locked_comes_with_its_level_also_when_a_gain_passes_it()
    {
        using var home = new TestHome(level: 1);
        var workers = TestHome.Page.Find("PanelBG/PanelTop/ResourcesWorker")!; // from level 2 on
        Assert.False(workers.Active);
        TestHome.Island.AddSceneResources(ResourceType.Exp, 120, 0, null, sendEvent: true);
        Assert.Equal(3, TestHome.Island.CurrentLevel);
        Assert.True(workers.Active);
        Assert.Contains(UiBlockType.WorkerUi, home.Told<UiBlockType>(EventIdDef.UiBlockUnlocked));
        home.Events.Clear();
        TestHome.Island.AddSceneResources(ResourceType.Exp, 120, 0, null, sendEvent: true);
        Assert.DoesNotContain(UiBlockType.WorkerUi, home.Told<UiBlockType>(EventIdDef.UiBlockUnlocked));
    }

    [Fact]
    public void The_level_panel_follows_experience()
    {
        using var home = new TestHome(level: 2, exp: 40);
        Assert.Equal(("2", "40/75"), (TestHome.TextOf($"{LevelPanel}/Icon/TextLevel"), TestHome.TextOf($"{LevelPanel}/TextExp")));
        TestHome.Island.AddSceneResources(ResourceType.Exp, 20, 0, null, sendEvent: true);
        var bar = TestHome.Page.Find(LevelPanel)!.GetComponent<Slider>()!;
        Assert.Equal(("60/75", 75, 60), (TestHome.TextOf($"{LevelPanel}/TextExp"), bar.Max, bar.Value));

        using var log = new LogRecorder();
        TestHome.Island.CurrentScene!.SetIntProperty(ScenePropertyType.Level, 99);
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(ResourceType.Exp, 60, 0));
        Assert.Equal(
            ("99", "60", bar.Max),
            (TestHome.TextOf($"{LevelPanel}/Icon/TextLevel"), TestHome.TextOf($"{LevelPanel}/TextExp"), bar.Value)
        );
        Assert.Single(log.Lines, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void A_festival_gets_one_button_however_often_it_is_told_of()
    {
        using var home = new TestHome();
        var festival = new ActivityObj
        {
            ActivityId = 7,
            SceneIds = [1],
            PrefabPath = "Assets/Bundles/UI/UIView/Activity/ActivityContent/Prefabs/MergeFestival.prefab",
        };
        HotfixApp.GetModule<ActivityModule>().ActDic[7] = festival;
        GameEvents.Dispatch(EventIdDef.CreatActivityContent, festival);
        GameEvents.Dispatch(EventIdDef.CreatActivityContent, festival);
        home.Seconds(1);
        Assert.Equal(1, TestHome.Page.Find("PanelBG/PanelActivity")!.Transform.ChildCount);
    }

    [Fact]
    public void A_merge_tip_that_is_no_longer_wanted_does_not_appear()
    {
        using var home = new TestHome();
        var tip = TestHome.Page.Find("PanelBG/PanelTips")!;
        GameEvents.Dispatch(EventIdDef.MergeTipsShow, new MergeTipsContext(1101001, 1101002));
        GameEvents.Dispatch(EventIdDef.MergeTipsHide);
        home.Seconds(1);
        Assert.False(tip.Active);
        GameEvents.Dispatch(EventIdDef.MergeTipsShow, new MergeTipsContext(1101001, 1101002));
        home.Seconds(1);
        Assert.True(tip.Active);
    }

    [Fact]
    public void Stories_and_lessons_clear_parts_of_the_screen()
    {
        using var home = new TestHome();
        string Seen() =>
            string.Concat(
                "PanelTop ImageGoodsTaskContent PanelActivity PanelTask PanelGift PanelRightBottom"
                    .Split(' ')
                    .Select(name => TestHome.Page.Find("PanelBG/" + name)!.ActiveInHierarchy ? '1' : '0')
            );

        foreach (var (part, seen) in new[] { (1, "011111"), (2, "100011"), (3, "111100"), (4, "000000"), (5, "111111") })
        {
            GameEvents.Dispatch(EventIdDef.GMSetUiState, (part, false));
            Assert.Equal(seen, Seen());
            GameEvents.Dispatch(EventIdDef.GMSetUiState, (4, true));
        }
        foreach (
            var (part, seen) in new[]
            {
                (HideUIPosition.All, "000000"),
                (HideUIPosition.LeftAndRight, "111000"),
                (HideUIPosition.Top, "000111"),
            }
        )
        {
            GameEvents.Dispatch(EventIdDef.GuideUIOperate, new GuideHideMainHomePageMessage(true, part));
            Assert.Equal(seen, Seen());
        }
        GameEvents.Dispatch(EventIdDef.GuideUIOperate, new GuideHideMainHomePageMessage(false, HideUIPosition.All));
        Assert.Equal("111111", Seen());
    }
}
