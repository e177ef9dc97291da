using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Plot;
using XlsxConvert.Auto.PlotConf;

namespace Tests.Game.Guide;

public sealed class StoryTests
{
    /// <summary>Marn enters (1) and speaks, Murmur enters (3) and speaks, Pip enters (5) and speaks, all leave (7).</summary>
    private const int ThreeSpeakers = 14;

    [Fact]
    public void Every_story_shows_all_its_lines_with_the_speaker_on_screen()
    {
        using var game = new WholeGame();
        var rows = new List<PlotConf_Plot_Record>();
        GameTables.Reader.TraverseAllRecord<PlotConf_Plot_Record>(rows.Add);
        foreach (var story in rows.GroupBy(row => row.PlotId))
        {
            var playing = Play(game, story.Key);
            var lines = game.ReadStory(() =>
            {
                Assert.False(game.IsShown("PanelRightBottom"));
                var speaker = game.FindAll("PlotCharacter").Single(figure => figure.GetComponent<GameEngine.Image>()!.Color.R > .9f);
                float x = global::Game.GameApp.Instance().UICamera!.WorldToScreen(speaker.Transform.Position).X;
                Assert.InRange(x, game.IsShown("ImageLeft") ? 200 : 900, game.IsShown("ImageLeft") ? 400 : 1130);
            });
            Assert.Equal(
                story.Where(row => row.Dialogue != "").Select(row => LocalizationUtils.GetLocalizedText(row.Dialogue)),
                lines.Select(line => line.Split(": ", 2)[1])
            );
            Assert.True(game.Await(playing));
            Assert.True(game.IsShown("PanelRightBottom"));
        }
    }

    [Fact]
    public void A_tap_hurries_a_line_and_only_a_tap_after_it_goes_on()
    {
        using var game = new WholeGame();
        game.Module<PlotModule>().SetDebugEnable(true);
        Play(game, 1);
        game.Until(() => game.IsShown("PlotPanel/TextContent"));
        string first = game.TextOf("PlotPanel/TextContent");
        game.DoubleTap(Pupil.Middle);
        game.Seconds(.5);
        Assert.True(game.IsShown("PlotPanel/Next"));
        Assert.Equal(first, game.TextOf("PlotPanel/TextContent"));
        Assert.EndsWith("Child Count: 5\n    - PlotId: 1, NodeId: 2, Running: True, Forwarding: False", game.TextOf("TextDebugInfo"));

        game.Tap(Pupil.Middle);
        game.Seconds(1);
        Assert.NotEqual(first, game.TextOf("PlotPanel/TextContent"));
        Assert.False(game.IsShown("PlotPanel/Next"));
    }

    [Fact]
    public void Opening_an_area_tells_its_story()
    {
        using var game = new WholeGame(Pupil.Before() with { Level = 3 });
        game.Given.OpenAreas(102, 103);
        game.Given.Has(ResourceType.Key, 6);
        game.Restart();
        Assert.True(game.Module<AreaModule>().ActiveArea(104));
        for (int turn = 0; turn < 5 && !game.Try(game.IsOpen<PlotPanel>, 4); turn++)
            game.DismissWindow();
        Assert.Contains("tea table for twelve", game.ReadStory()[0]);
    }

    [Fact]
    public void Pip_is_moved_by_orders_once_somebody_can_place_one()
    {
        using var game = new WholeGame(Pupil.Before() with { Level = 5 });
        GameEvents.Dispatch(EventIdDef.GetNewMainTask, new List<int> { 10011 }); // can come before Tansy is home
        Assert.False(game.Try(game.IsOpen<PlotPanel>, 4));
        GameEvents.Dispatch(EventIdDef.GetNewMainTask, new List<int> { 10010 }); // follows her welcome
        Assert.Contains("An order means a plate", game.ReadStory()[0]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_story_that_a_journey_or_the_end_of_the_game_cuts_off_is_told_afterwards_once(bool isJourney)
    {
        using var game = new WholeGame(Pupil.Before() with { Level = 3 });
        game.Given.OpenAreas(102, 103);
        game.Given.Has(ResourceType.Key, 6);
        Assert.True(game.Module<AreaModule>().ActiveArea(104));
        game.Until(() => game.Windows.Count > 0);
        Assert.False(game.IsOpen<PlotPanel>());
        if (isJourney)
        {
            game.Given.OnMurmurIsle();
            Assert.False(game.Try(game.IsOpen<PlotPanel>, 3));
            game.Given.OnIsland(SceneDef.MainSceneId);
        }
        else
        {
            game.Restart();
            game.Until(game.IsOpen<PlotPanel>);
            game.Restart(); // in the middle of the story
        }
        Assert.Contains("tea table for twelve", game.ReadStory()[0]);
        game.Restart();
        Assert.False(game.Try(game.IsOpen<PlotPanel>, 3));
    }

    [Theory]
    [InlineData(5, "CommonParams", "1|1|1", 3, null)] // displaces the first speaker
    [InlineData(5, "CommonParams", "7|1|1", 2, "Character not found on stage")] // enters his own place again
    [InlineData(5, "CommonParams", "1|7|2", 3, "ConfigPositionToCharacterPosition failed")]
    [InlineData(5, "CommonParams", "1|3|9", 3, "Unhandled enter style")]
    [InlineData(5, "CommonParams", "1|x", 2, "Invalid common params")]
    [InlineData(6, "NextNodeId", 2, 3, "leads back")]
    [InlineData(4, "NodeType", 8, 0, "Unhandled plot node type: 8")]
    public void An_odd_row_does_not_stop_a_story(int nodeId, string column, object value, int lines, string? error)
    {
        using var game = new WholeGame(With(new(), nodeId, row => row.GetType().GetProperty(column)!.SetValue(row, value)));
        if (error != null)
            game.ExpectError("");
        var playing = Play(game, ThreeSpeakers);
        Assert.Equal(lines, game.Try(game.IsOpen<PlotPanel>, 1) ? game.ReadStory().Count : 0);
        Assert.Equal(lines > 0, game.Await(playing));
        Assert.True(game.IsShown("PanelRightBottom") && !game.IsShown("WaitingPanel"));
        Assert.True(error == null || game.Errors.Any(line => line.Contains(error)));
    }

    [Fact]
    public void Groups_run_their_nodes_together_or_in_turn()
    {
        var options = With(new(), 1, row => (row.NodeType, row.CommonParams, row.NextNodeId) = (4, "3|5", 2));
        using var game = new WholeGame(With(options, 2, row => (row.NodeType, row.CommonParams, row.NextNodeId) = (0, "6|4", 7)));
        Play(game, ThreeSpeakers);
        game.Seconds(.3);
        Assert.Equal(2, game.FindAll("PlotCharacter").Count);
        Assert.Equal(["Pip", "Murmur"], game.ReadStory().Select(line => line.Split(':')[0]));
    }

    [Fact]
    public void Whoever_waits_for_a_story_hears_when_its_panel_is_closed()
    {
        using var game = new WholeGame();
        var playing = Play(game, 1);
        game.Seconds(.4);
        game.Window<PlotPanel>()!.Recycle();
        Assert.False(game.Await(playing, 1));
    }

    private static Task<bool> Play(WholeGame game, int plotId) => game.Module<PlotModule>().EnterPlotAsync(plotId, PlotModule.FirstNodeId);

    private static GameOptions With(GameOptions options, int nodeId, Action<PlotConf_Plot_Record> change) =>
        options.WithRows(row => (row.PlotId, row.NodeId) == (ThreeSpeakers, nodeId), change);
}
