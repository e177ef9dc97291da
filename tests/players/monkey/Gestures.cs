/*
 * Turns random draws into mouse and keyboard input for the game, one gesture per call of Make, and
 * describes each in words for the journal. A gesture aims at a control, an item or just a point,
 * queues its input and steps frames so that the game handles it. A drag or a hold may leave the
 * button down; until it is let go, Make chooses no new target. Draws come from the shared Random,
 * so an extra or reordered one changes the rest of the episode.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Common.Utils;
using Tests.Game.Guide;

namespace Tests.Players.Monkey;

/// <summary>The monkey's hand. It seldom waits for an animation, and now and then it keeps the button down while other things happen.</summary>
/// <param name="changeWorld">Brings about what may happen while a window is open, and tells what.</param>
internal sealed class Gestures(WholeGame game, Random random, Targets targets, HashSet<string> touchedPopups, Func<string> changeWorld)
{
    public static readonly Vector2 Middle = new(ScreenSize.Width / 2f, ScreenSize.Height / 2f);
    private static readonly string[] _texts = ["Keeper", "lampwick", " ", "<b>{0}</b>", "灯台守り😀", new('W', 80), "-1", "ID_ADD_LOCKED"];

    /// <summary>Some episodes stay on the board, others go from window to window.</summary>
    private readonly double _likingForItems = random.Pick(.3, .7, .85, .95);

    /// <summary>The last target was an item, so its popup may be open.</summary>
    private bool _wasItem;

    /// <summary>The monkey waits the longer, the longer something covers the screen.</summary>
    private int _triesWithoutControl;

    /// <summary>Where the button was left down.</summary>
    private Vector2? _held;

    private HeadlessInput Input => game.World.Input;

    /// <summary>Makes one gesture and tells which.</summary>
    public string Make()
    {
        string gesture = _held is { } held ? LetGo(held) : Choose();
        double pause = random.Pick(0, 0, 0, .1, .1, .2, .3, .4, .7);
        game.Seconds(pause);
        return $"{gesture}, waits {pause}";
    }

    private string Choose()
    {
        if (game.Board != null && random.Chance(.2) && FollowLesson() is { } followed)
            return followed;
        var target = random.Chance(.05) ? targets.Anywhere() : PickTarget();
        if (target == null)
        {
            // The wait before the next try grows from 0 by .1 s a time and stops at 2 s, from the
            // 21st try in a row.
            Tap((target = targets.Anywhere()).Point);
            game.Seconds(Math.Min(.1 * _triesWithoutControl++, 2));
            return $"finds no control, taps {target}";
        }
        _triesWithoutControl = 0;
        touchedPopups.UnionWith(target.Name.Split('/').Where(name => name.EndsWith("Popup", StringComparison.Ordinal)));
        if (target.Object?.GetComponent<InputField>() != null)
            return Type(target);
        // A button with a price is often pressed late, because a changed world may make it take
        // something other than it shows.
        if (target.Object is { } control && random.Chance(FairTrade.ShowsPrice(game, control) ? .4 : .06))
            return Hesitate(target);
        bool isDragged = target.Item != null || target.Object?.Components.Any(component => component is IDrag) == true;
        // An arm whose guard fails leaves its share to the next that fits: an item is dragged
        // below .3, panned to below .4 and tapped below .68, while a plain button is tapped for
        // all of that range.
        return random.NextDouble() switch
        {
            < .3 when isDragged => Drag(target),
            < .4 when target.Item != null => Pan(),
            < .68 => $"taps {Tap(target)}",
            < .82 => TapTwice(target),
            < .87 => TapTwo(target),
            < .91 => Hold(target),
            < .95 => Drag(target),
            _ => Scroll(target),
        };
    }

    private Target? PickTarget()
    {
        // Returning here leaves _wasItem set, so several gestures in a row can go to the popup.
        if (_wasItem && random.Chance(.7) && targets.Control("Popup/") is { } popup)
            return popup;
        var item = random.Chance(_likingForItems) ? targets.Item() : null;
        _wasItem = item != null;
        return item ?? targets.Control();
    }

    /// <summary>Chance alone would hardly find the drag that a lesson asks for.</summary>
    private string? FollowLesson()
    {
        // Only a step that names a cell to point at or an end for a drag is followed; the others
        // are left to chance.
        if (game.ShownStep() is not { } step || GuideUtils.ParseCell(step.ArrowTipGrid) is null && step.DragEndPosition.Length == 0)
            return null;
        WayBack.FollowLesson(game, step);
        return $"follows lesson {step.GroupId}.{step.StepId}";
    }

    private Target Tap(Target target)
    {
        Tap(target.Point);
        return target;
    }

    private void Tap(Vector2 point)
    {
        // Without the frame between them, press and release reach the game in the same frame.
        Input.Press(point);
        if (random.Chance(.3))
            Frame();
        Input.Release(point);
        Frame();
    }

    private string TapTwice(Target target)
    {
        double pause = random.Pick(0, 0, .05, .2, .3, .4, .5);
        Input.Tap(target.Point);
        game.Seconds(pause);
        Tap(target.Point);
        return $"taps twice, {pause} s apart, {target}";
    }

    /// <summary>Presses a button after the world behind it has changed, sometimes before the button can show that.</summary>
    private string Hesitate(Target target)
    {
        // The target was picked before the change and is not looked up again, so the tap may hit
        // whatever is at that point by then.
        string change = changeWorld();
        game.Seconds(random.Pick(0, .1, 1, 4, 12));
        return $"hesitates before {Tap(target)}, while {change}";
    }

    /// <summary>Two different things in one frame, as on a machine that has stalled.</summary>
    private string TapTwo(Target first)
    {
        // Chosen before the first tap is handled, so it is a target on the screen as it still
        // stands.
        var second = targets.Control() ?? targets.Anywhere();
        Input.Tap(first.Point);
        Tap(second.Point);
        return $"taps {first} and at once {second}";
    }

    private string Hold(Target target)
    {
        Input.Press(target.Point);
        game.Seconds(random.Pick(.3, 1.1));
        return $"holds {target}{Release(target.Point)}";
    }

    private string Drag(Target target)
    {
        // Dropping on an equal item keeps the offset of the grip: an item at (100, 100) gripped at
        // (110, 95), with its partner at (300, 200), ends at (310, 195). Without a partner the
        // draw falls through to any other target item. The last arm may end up to 50 outside the
        // screen.
        var end = random.NextDouble() switch
        {
            < .55 when target.Item is { } item && Partner(item) is { } partner => game.PointOf(partner.Location)
                + target.Point
                - game.PointOf(item.Location),
            < .75 when targets.Item() is { } other => other.Point,
            < .9 => target.Point + new Vector2(random.Between(-300, 300), random.Between(-200, 200)),
            _ => new(random.Between(-50, ScreenSize.Width + 50), random.Between(-50, ScreenSize.Height + 50)),
        };
        Move(target.Point, end);
        return $"drags {target} to {end:0}{Release(end)}";
    }

    private Hotfix.Game.Entities.GoodsEntity? Partner(Hotfix.Game.Entities.GoodsEntity item) =>
        targets.ItemsInSight().FindAll(other => other != item && other.GoodsId == item.GoodsId) is [_, ..] alike
            ? random.Pick(alike)
            : null;

    /// <summary>Drags the ground towards an item anywhere on the island.</summary>
    private string Pan()
    {
        var item = targets.Rarest(game.Items)!;
        // The shift that would bring the item to the middle: one that lies 500 to the right gives
        // -500. Only the search for ground is limited to half a screen; the drag itself goes the
        // whole way.
        var way = Middle - game.PointOf(item.Location);
        if (game.FindGround(-Vector2.Clamp(way, -Middle, Middle)) is not { } ground)
            return "finds no ground";
        Move(ground, ground + way);
        return $"pans to {item.Location}{Release(ground + way)}";
    }

    private string Scroll(Target target)
    {
        float notches = random.Pick(-10, -3, -1, 1, 3, 10);
        Input.Wheel(target.Point, notches);
        Frame();
        return $"turns the wheel by {notches} over {target}";
    }

    private string Type(Target field)
    {
        string text = random.Pick(_texts);
        // The tap runs its frame first, so the field can take the focus before the text and the
        // key arrive together.
        Tap(field.Point);
        Input.Type(text);
        Input.Press(random.Pick(Enum.GetValues<Key>()), control: random.Chance(.3));
        Frame();
        return $"types \"{text}\" into {field}";
    }

    private void Move(Vector2 from, Vector2 to)
    {
        // Leaves the button down at the end point, so the caller must pass that point to Release.
        // Without the last frame, the release comes in the same frame as the final move.
        Input.Press(from);
        Input.Move(from + new Vector2(0, 12));
        Frame();
        Input.Move(Vector2.Lerp(from, to, .5f));
        Frame();
        Input.Move(to);
        if (random.Chance(.7))
            Frame();
    }

    private string Release(Vector2 point)
    {
        if (random.Chance(.1))
        {
            // From now on Make only calls LetGo, while the episode's other actions go on.
            _held = point;
            return " and keeps the button down";
        }
        Input.Release(point);
        Frame();
        return "";
    }

    private string LetGo(Vector2 point)
    {
        // Each call lets go with a chance of .3, so the button stays down for about three calls on
        // average.
        if (random.Chance(.7))
            return "still keeps the button down";
        _held = null;
        Input.Release(point);
        Frame();
        return "lets go";
    }

    private void Frame() => game.Step(random.Pick(WholeGame.Frame, WholeGame.Frame, .05f, game.FrameLength));
}
