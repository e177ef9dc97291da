/*
 * Builds an island with a given number of items, without a window, and measures how long it takes
 * to open and what one quiet frame then costs in time, allocated bytes and draw calls. Of does
 * this in a fixed order: open, settle, run the timed frames, and last put the home page on top.
 * Settle stands before each reading so that arriving pictures and movement do not count.
 */
using System.Diagnostics;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Game.UI.Home;
using Tests;

namespace Benchmarks;

/// <summary>What a frame costs on an island that is as full as this, seen from as high as the player can go.</summary>
internal sealed record Measurement(int Items, double OpeningMs, double FrameMs, long Bytes, int BoardCalls, int? ScreenCalls)
{
    private const int Frames = 600;

    public static Measurement Of(int items)
    {
        using var world = Headless.Create(BuiltContent.Folder);
        long start = Stopwatch.GetTimestamp();
        using var loop = new GameLoop(world.Services);
        using var island = new IslandGame(loop, arrange: () => Crowd.Fill(items));
        double opening = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        island.LookAt(Crowd.Middle, 9.5f);
        Settle(island);

        var times = new double[Frames];
        var bytes = new long[Frames];
        for (int i = 0; i < Frames; i++)
        {
            // The bytes are read outside the timed span, so reading them adds nothing to the
            // frame's time.
            long before = GC.GetAllocatedBytesForCurrentThread();
            start = Stopwatch.GetTimestamp();
            loop.Step(1 / 60f);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Must be read before ShowHome below, which runs more frames and so replaces LastFrame.
        int boardCalls = world.Graphics.LastFrame.Commands.Length;
        return new(
            items,
            opening,
            Median(times),
            Median(bytes),
            boardCalls,
            ShowHome(island) ? world.Graphics.LastFrame.Commands.Length : null
        );
    }

    private static bool ShowHome(IslandGame island)
    {
        var opening = HotfixApp.Instance().GetUIManager().ChangeLayer(typeof(HomeLayer));
        island.Await(opening);
        Settle(island);
        return opening.Result;
    }

    /// <summary>All pictures are there, and what moved on arrival stands still.</summary>
    private static void Settle(IslandGame island)
    {
        island.Seconds(5);
        island.Loop.Assets.FinishPictures();
        island.Seconds(1);
    }

    private static T Median<T>(T[] values)
    {
        // Sorts the caller's array in place, so the order of the frames is lost; of 600 values it
        // returns the one at index 300, the upper of the middle two.
        Array.Sort(values);
        return values[values.Length / 2];
    }
}
