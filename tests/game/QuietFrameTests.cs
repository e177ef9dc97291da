namespace Tests.Game;

/// <summary>What the benchmark measures in time, as far as it can be counted.</summary>
public sealed class QuietFrameTests
{
    [Fact]
    public void The_island_comes_within_a_few_frames_and_is_not_drawn_behind_the_loading_screen()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        game.Tap("PlayBtn");
        int mostQuads = 0;
        game.Until(
            () =>
            {
                if (game.IsShown("LoadingPanel"))
                    mostQuads = Math.Max(mostQuads, game.World.Graphics.LastFrame.Indices.Length / 6);
                return game.IsShown("HomeLayer") && !game.IsShown("LoadingPanel");
            },
            seconds: .7
        );
        Assert.InRange(mostQuads, 1, game.World.Graphics.LastFrame.Indices.Length / 6 / 2);
    }

    [Fact]
    public void Only_the_timers_of_each_second_allocate()
    {
        using var game = new WholeGame();
        game.UntilSaved();
        game.Seconds(1);
        int allocating = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Loop.Step(WholeGame.Frame);
            allocating += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }
        Assert.InRange(allocating, 0, 15);
    }
}
