using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Tests.Game.Mystery;
namespace Tests.Game.Guide;
public sealed class Look
{
    static void Show(WholeGame game, int lesson, string dir = "g")
    {
        while (!game.Try(() => game.Knows(lesson), 1.5)) { var s = game.NextStep(); game.Seconds(.8); game.SavePicture($"{dir}/{s.GroupId:00}_{s.StepId}"); game.Do(s); }
    }
    [Fact]
    public void First()
    {
        using var game = new WholeGame(Pupil.NewPlayer);
        Show(game, 3);
        game.Seconds(3); game.SavePicture("g/03_9");
    }
    [Theory]
    [InlineData(4)][InlineData(5)][InlineData(6)][InlineData(7)][InlineData(8)]
    public void Later(int n)
    {
        using var game = new WholeGame(Pupil.Before(n) with { Level = 12, Language = global::Game.Common.LanguageType.German });
        game.Given.OpenAreas(n == 8 ? [102,103,104,105,106,107,108,109,1010,1011,1012] : [102,103]);
        game.Module<UiBlockingModule>().ChangeLockState((UiBlockType)110, true);
        game.Module<GuideModule>().InstantlySaveGroup(n);
        Show(game, n, "h");
    }
    [Fact]
    public void Isle()
    {
        using var game = new WholeGame(Pupil.Before(11) with { Level = 6 });
        game.CloseWindows();
        game.TravelTo(2);
        Show(game, 11, "h");
    }
}
