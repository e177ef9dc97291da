using System.Numerics;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Tests.Game.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Tests.Players.Monkey;

/// <summary>Proves that the board can be reached from wherever the monkey is: by closing windows, reading stories and following lessons.</summary>
internal sealed class WayBack(WholeGame game, Random random, Action<string> note)
{
    private const int MostTurns = 250;

    /// <summary>Windows that open by themselves come within this time.</summary>
    private const double QuietSeconds = 2;

    private bool IsOnBoard =>
        game is { HasQuit: false, Board: not null, Windows: [] }
        && !game.Module<GuideModule>().IsGuiding()
        && !game.IsShown("Console/Window")
        && game.CanTap("HomeLayer/ResourcesGold");

    /// <summary>Drags or taps the item that the step points at.</summary>
    public static void FollowLesson(WholeGame game, GuideConf_GuideStep_Record step)
    {
        var starts = GuideUtils.ParseCells(step.SearchRange).FindAll(cell => game.At(cell)?.GoodsId == step.DragGoodsId);
        if (GuideUtils.ParseCell(step.DragEndPosition) is { } end && starts is [var start, ..])
        {
            var grip = game.FindPoint(start) ?? game.PointOf(start);
            game.Drag(grip, grip + game.PointOf(end) - game.PointOf(start));
        }
        else if (GuideUtils.ParseCell(step.ArrowTipGrid) is { } cell)
            game.Tap(game.FindPoint(cell) ?? game.PointOf(cell));
    }

    /// <summary>False when the way led out of the program, as it does after a lost session.</summary>
    public bool Walk()
    {
        game.World.Input.Release(game.Loop.Input.Position);
        for (int turn = 0; !game.HasQuit; turn++)
        {
            if (!game.Try(() => !IsOnBoard, QuietSeconds, .2f) && BoardMoves())
                return true;
            if (turn == MostTurns)
                game.Fail("The board cannot be reached.");
            if (!game.HasQuit)
                note("on the way back: " + Turn());
            game.Seconds(.5);
        }
        return false;
    }

    private string Turn()
    {
        if (game.Board != null && game.ShownStep() is { } step && random.Chance(.5))
        {
            FollowLesson(game, step);
            return $"follows lesson {step.GroupId}.{step.StepId}";
        }
        if (IsOnBoard)
        {
            game.Tap(SomePoint()); // closes a popup, whose cover takes the wheel
            return "taps the board";
        }
        // A window without a cross is closed by one of its buttons, or by a tap beside it.
        var controls = Targets.Controls(game).Where(control => !control.Path.Contains("HomeLayer") && !control.Path.StartsWith("Board/"));
        var likeliest = random.Shuffled(controls, control => Targets.Closes(control) || control.Name == "PlayBtn" ? 50 : 1);
        if (likeliest.FirstOrDefault(game.CanTap) is not { } way)
            return "waits";
        string path = way.Path;
        game.Tap(game.FindPoint(way)!.Value);
        return $"taps {path}";
    }

    private Vector2 SomePoint() => Gestures.Middle + new Vector2(random.Between(-400, 400), random.Between(-200, 200));

    /// <summary>The wheel, because a full board has no ground to drag.</summary>
    private bool BoardMoves()
    {
        var camera = game.Board!.BoardCamera;
        var point = SomePoint();
        foreach (int notches in (int[])[1, -1])
        {
            float before = camera.Size;
            game.World.Input.Wheel(point, notches);
            game.Step();
            if (IsOnBoard && camera.Size != before)
                return true;
        }
        return false;
    }
}
