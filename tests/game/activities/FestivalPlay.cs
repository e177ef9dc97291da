using Clientproto;
using Hotfix.Common.Constant;
using Hotfix.Engine.Views;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using LocalServer;

namespace Tests.Game.Activities;

/// <summary>What the tests of festivals and gift packs arrange and look at.</summary>
internal static class FestivalPlay
{
    public const int Jubilee = 61,
        Fund = 62,
        WindFestival = 63;

    /// <summary>A round of the calendar in 2026.</summary>
    private const int Round = 1030;

    public static GameOptions Options => new() { Festivals = true, Saved = Given.TasksDone };

    public static ActivityObj Festival(this WholeGame game, int id) => game.Module<ActivityModule>().ActDic[id];

    /// <summary>A player of this level, for whom a festival of the tables has just opened.</summary>
    public static GameOptions With(int actId, int level, int progress = 0) =>
        Options with
        {
            Level = level,
            Saved = state =>
            {
                Given.TasksDone(state);
                state.ActDataList.Add(
                    new ActData
                    {
                        ActId = actId,
                        OpenTime = Options.Start.ToUnixTimeSeconds(),
                        CommActData = new() { CurProgress = progress, HasPopUp = 1 },
                    }
                );
            },
        };

    public static ActData InCalendar(ActivityType type) =>
        Calendar.Shipped.Find(Round * 100 + Calendar.Shipped.Festivals.First(entry => entry.Data.ActType == (int)type).Data.ActId)!;

    /// <summary>A game in which the server has just sent this festival of its calendar, open or in its preview.</summary>
    public static WholeGame Meet(ActData festival, bool inPreview = false, GameOptions? options = null)
    {
        var meeting = DateTimeOffset.FromUnixTimeSeconds(inPreview ? festival.ShowTime : festival.OpenTime).AddHours(1);
        var game = new WholeGame((options ?? Options) with { Level = 9, Start = meeting.AddDays(-1) }, $"festival-{festival.ActType}");
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => game.Module<ActivityModule>().ActDic.ContainsKey(festival.ActId), 25, step: .1f);
        game.Seconds(.5);
        return game;
    }

    public static void LevelUp(this WholeGame game)
    {
        for (int level = game.Island.CurrentLevel; game.Island.CurrentLevel == level; )
            game.Given.Exp(10);
    }

    /// <summary>Waits for a window and ends those of other features that stand before it, such as the level-up.</summary>
    public static void UntilWindow<T>(this WholeGame game)
        where T : UIPanel
    {
        game.Until(
            () =>
            {
                if (game.Window<UIPanel>() is { } other and not RawMaterialFlyItem && other.GetType().Namespace != typeof(T).Namespace)
                    other.Recycle();
                return game.IsOpen<T>();
            },
            what: typeof(T).Name
        );
    }

    public static void UntilNoWindow(this WholeGame game) => game.Until(() => game.Windows.Count == 0);

    public static void TapElf(this WholeGame game)
    {
        game.Until(() => game.IsShown("ActivityElf/Elf"));
        game.Seconds(2);
        game.Given.WindowsClosed();
        game.PanTo("ActivityElf/Elf");
        game.Tap("ActivityElf/Elf");
    }

    public static List<int> BubbleGoods(this WholeGame game) =>
        [
            .. game.Module<BubbleModule>()
                .GetBubbleDataBySceneId(SceneDef.MainSceneId)
                .SelectMany(bubble => bubble.GoodsDrop.GetGoodsDropIds())
                .Order(),
        ];

    public static void Shot(this WholeGame game, string name)
    {
        game.Seconds(.7);
        game.SavePicture("festivals/" + name);
    }
}
