using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;

namespace Tests.Game.Home;

public sealed class HomePageTests
{
    private const string LevelPanel = "PanelBG/PanelTop/Head/ResourcesExpSubPanel/Progress";

    [Fact]
    public void What_is_locked_comes_with_its_level_also_when_a_gain_passes_it()
    {
        using var game = new WholeGame(new() { Level = 1 });
        var events = new EventRecorder();
        var workers = game.Find("MainHomePage")!.Find("PanelBG/PanelTop/ResourcesWorker")!; // from level 2 on
        Assert.False(workers.Active);
        game.Island.AddSceneResources(ResourceType.Exp, 120, 0, null, sendEvent: true);
        Assert.Equal(3, game.Island.CurrentLevel);
        Assert.True(workers.Active);
        Assert.Contains(UiBlockType.WorkerUi, events.Of<UiBlockType>(EventIdDef.UiBlockUnlocked));
        events.Clear();
        game.Island.AddSceneResources(ResourceType.Exp, 120, 0, null, sendEvent: true);
        Assert.DoesNotContain(UiBlockType.WorkerUi, events.Of<UiBlockType>(EventIdDef.UiBlockUnlocked));
    }

    [Fact]
    public void The_level_panel_follows_experience()
    {
        using var game = new WholeGame(new() { Level = 2, Saved = state => state.Scene.Exp = 40 });
        Assert.Equal(("2", "40/75"), (game.TextOf($"{LevelPanel}/Icon/TextLevel"), game.TextOf($"{LevelPanel}/TextExp")));
        game.Island.AddSceneResources(ResourceType.Exp, 20, 0, null, sendEvent: true);
        var bar = game.Find("MainHomePage")!.Find(LevelPanel)!.GetComponent<Slider>()!;
        Assert.Equal(("60/75", 75, 60), (game.TextOf($"{LevelPanel}/TextExp"), bar.Max, bar.Value));

        game.Island.CurrentScene!.SetIntProperty(ScenePropertyType.Level, LevelUtils.GetLevelMax(SceneDef.MainSceneId));
        game.Island.AddSceneResources(ResourceType.Exp, 20, 0, null, sendEvent: true);
        game.Seconds(1);
        game.SavePicture("home/top-level");
        Assert.Equal(("30", "", bar.Max), (game.TextOf($"{LevelPanel}/Icon/TextLevel"), game.TextOf($"{LevelPanel}/TextExp"), bar.Value));
    }

    [Fact]
    public void The_video_medal_leads_to_the_video_or_says_how_long_its_reel_sleeps()
    {
        using var game = new WholeGame(new() { Level = 3 });
        game.Tap("BadgeAdPower");
        game.Tap("ManualShopPanel/ButtonClose");
        game.Until(() => game.Windows.Count == 0);
        game.Player.AddNoAdsTime(86400);
        GameEvents.Dispatch(EventIdDef.NoAdsBegin);
        game.Tap("BadgeAdPower");
        game.Seconds(1);
        game.SavePicture("home/sleeping-reel");
        Assert.True(game.IsShown("NoAdsPanel/PanelTime"));
    }

    [Fact]
    public void A_festival_gets_one_button_however_often_it_is_told_of()
    {
        using var game = new WholeGame();
        var festival = new ActivityObj
        {
            ActivityId = 7,
            ActClass = ActivityClass.Pernanment,
            SceneIds = [1],
            PrefabPath = "Assets/Bundles/UI/UIView/Activity/ActivityContent/Prefabs/MergeFestival.prefab",
        };
        HotfixApp.GetModule<ActivityModule>().ActDic[7] = festival;
        GameEvents.Dispatch(EventIdDef.ActivityDataLoaded, game.Module<ActivityModule>().ActDic);
        GameEvents.Dispatch(EventIdDef.CreatActivityContent, festival);
        GameEvents.Dispatch(EventIdDef.CreatActivityContent, festival);
        game.Seconds(1);
        Assert.Equal(1, game.Find("MainHomePage")!.Find("PanelBG/PanelActivity")!.Transform.ChildCount);
    }

    [Fact]
    public void A_merge_tip_that_is_no_longer_wanted_does_not_appear()
    {
        using var game = new WholeGame();
        var tip = game.Find("MainHomePage")!.Find("PanelBG/PanelTips")!;
        GameEvents.Dispatch(EventIdDef.MergeTipsShow, new MergeTipsContext(1101001, 1101002));
        GameEvents.Dispatch(EventIdDef.MergeTipsHide);
        game.Seconds(1);
        Assert.False(tip.Active);
        GameEvents.Dispatch(EventIdDef.MergeTipsShow, new MergeTipsContext(1101001, 1101002));
        game.Seconds(1);
        Assert.True(tip.Active);
    }

    [Fact]
    public void Stories_and_lessons_clear_parts_of_the_screen()
    {
        using var game = new WholeGame();
        string Seen() =>
            string.Concat(
                "PanelTop ImageGoodsTaskContent PanelActivity PanelTask PanelGift PanelRightBottom"
                    .Split(' ')
                    .Select(name => game.IsShown("MainHomePage/PanelBG/" + name) ? '1' : '0')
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
