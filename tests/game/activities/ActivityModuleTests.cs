using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using static Tests.Game.Activities.FestivalPlay;

namespace Tests.Game.Activities;

public sealed class ActivityModuleTests
{
    [Fact]
    public void Points_pass_steps_fill_the_bar_and_stop_at_the_last_step()
    {
        using var game = new WholeGame();
        var module = game.Module<ActivityModule>();
        module.LoadServeActivityInfo([Sent(900, ActivityClass.Pernanment)]);
        var festival = game.Festival(900);
        var events = new EventRecorder();
        foreach (var (add, points, percent) in new[] { (-5, 0, 0), (1, 1, 0), (4, 5, .7f / 3), (20, 25, .9f), (4, 29, 1), (100, 30, 1f) })
        {
            Assert.True(module.AddActivity(festival, add));
            Assert.Equal(points, festival.CurProgress);
            Assert.Equal(percent, module.GetCurPercent(900), 3);
        }
        Assert.Equal([(900, 0), (900, 1), (900, 2)], events.Of<(int, int)>(EventIdDef.ActivityLevelUp));
        game.Given.Has(ResourceType.Diamond, 60);
        module.Purchase(900);
        Assert.Equal(3 * (1 + 2), module.GetAward(900).Count);
        Assert.Empty(module.GetAward(900));
    }

    [Fact]
    public void The_elf_that_fills_a_festival_takes_all_others_along()
    {
        using var game = new WholeGame(With(Jubilee, level: 5, progress: 219));
        var module = game.Module<ActivityModule>();
        var item = game.Given.Item(GoodsIds.Twig);
        foreach (int delay in new[] { 0, 0, 5000 })
            module.CreateActivityElf(ActivityType.Compound, 1, item, delay);
        game.TapElf();
        module.CreateActivityElf(ActivityType.Compound, 1, item, 0);
        game.Seconds(5);
        Assert.False(game.IsShown("ActivityElf"));
        Assert.Empty(game.Festival(Jubilee).BubbleDic);
    }

    [Fact]
    public void What_the_server_sends_gets_its_state_from_the_clock_and_nonsense_is_left_out()
    {
        using var game = new WholeGame();
        var module = game.Module<ActivityModule>();
        var unknownType = Sent(5, ActivityClass.Sever);
        unknownType.ActType = 15;
        var outside = Sent(7, ActivityClass.Sever);
        outside.PrefabPath = "../../Prefabs/ActivityElf.prefab";
        game.ExpectError(outside.PrefabPath);
        game.ExpectError("ActivityContent.RunningContent"); // the placeholder of a missing template
        module.LoadServeActivityInfo([
            Sent(1, ActivityClass.Sever, opensIn: 150),
            Sent(2, ActivityClass.Sever, opensIn: 100),
            Sent(3, ActivityClass.SeverNoLimit),
            Sent(4, ActivityClass.Sever, opensIn: -100),
            unknownType,
            Sent(6, ActivityClass.Local),
            outside,
        ]);
        game.Seconds(1);
        Assert.Contains(game.Errors, error => error.Contains(outside.PrefabPath));
        Assert.Equal([1, 2, 3, 4, 7], game.State.ActIdList);
        Assert.Equal(
            [ActivityStateType.Over, ActivityStateType.Waiting, ActivityStateType.Open, ActivityStateType.Over, ActivityStateType.Open],
            module.ActDic.Values.Select(activity => activity.State)
        );
        Assert.Equal((true, false), (game.Festival(4).HasPopUp, game.Festival(3).HasPopUp));
        Assert.Equal(2, game.Find("PanelActivity")!.Transform.ChildCount);
    }

    [Fact]
    public void Festivals_of_the_tables_open_within_their_levels_and_only_once()
    {
        using var game = new WholeGame(Options);
        var module = game.Module<ActivityModule>();
        module.CreatNextActivityNovice(3);
        Assert.Empty(module.GetOpenedActivityIds());
        module.CreatNextActivityNovice(13);
        Assert.Equal([WindFestival, Fund], module.GetOpenedActivityIds());

        game.Restart(TimeSpan.FromDays(31));
        game.Module<ActivityModule>().CreatNextActivityNovice(14);
        var open = game.Module<ActivityModule>().ActDic.Values.Where(activity => activity.State == ActivityStateType.Open);
        Assert.Equal([Fund], open.Select(activity => activity.ActivityId));
    }

    private static ActData Sent(int id, ActivityClass actClass, int opensIn = 0)
    {
        var data = InCalendar(ActivityType.Merge);
        long open = ServerClock.Now + opensIn;
        (data.ActId, data.Classification, data.ShowTime, data.OpenTime, data.EndTime) = (id, (int)actClass, open - 100, open, open + 100);
        data.CommActData.AwardList.Clear();
        data.CommActData.AwardList.AddRange(
            Enumerable
                .Range(1, 3)
                .Select(step => new CommActAward
                {
                    Progress = step * 10,
                    Award = GoodsIds.Twig,
                    Amount = 1,
                    PayAward = GoodsIds.Twig,
                    PayAmount = 2,
                })
        );
        return data;
    }
}
