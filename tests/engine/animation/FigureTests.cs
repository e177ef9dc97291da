/*
 * Plays figure clips made of body part poses and checks which rounds are reported as finished and
 * where the parts end up. The constructor registers two clips and subscribes a list to Finished,
 * so most tests play a clip, step the loop and compare that list. The last test skips the
 * component and asks a Rig directly for the matrices of its parts.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Animations;

public sealed class FigureTests : IDisposable
{
    /// <summary>
    /// A round of "Idle" lasts 1 second and "Wave" lasts .5. The numbers of a pose are an angle in
    /// degrees, then a move in x and y.
    /// </summary>
    private const string Clips = """
        <Figures>
          <Clip name="Idle" loop="true"><Pose at="0"/><Pose at="1" body="90" ease="line"/></Clip>
          <Clip name="Wave"><Pose at="0"/><Pose at=".5" all="0 0 10" head="0 5"/></Clip>
        </Figures>
        """;

    private readonly TestLoop _game = new();
    private readonly Figure _figure;
    private readonly List<string> _finished = [];

    public FigureTests()
    {
        _game.Loop.Clips.Figures.Add(Nodes.Parse(Clips));
        _figure = new SceneObject("figure").AddComponent<Figure>();
        // Subscribed before any test adds a handler, so a name is recorded before that handler
        // plays the next clip.
        _figure.Finished += _finished.Add;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_tells_of_each_finished_round_and_stops_after_a_single_one()
    {
        Assert.True(_figure.Play("Idle", loop: true));
        // Two full rounds fit in 2.5 seconds. The half round left over is never reported, even
        // when "Wave" replaces it.
        _game.Loop.Step(2.5f);
        Assert.Equal(["Idle", "Idle"], _finished);
        _figure.Play("Wave", loop: false);
        _game.Loop.Step(9);
        Assert.Equal(["Idle", "Idle", "Wave"], _finished);
    }

    [Fact]
    public void What_its_callback_plays_goes_on_from_that_moment()
    {
        _figure.Finished += name => _figure.Play(name == "Wave" ? "Idle" : "Wave", loop: true);
        _figure.Play("Wave", loop: false);
        // "Wave" ends at .5, "Idle" at 1.5, and the new "Wave" has then run for .1. It needs just
        // .4 more, which holds only if the rest of a frame is carried over into the clip the
        // callback starts.
        _game.Loop.Step(1.6f);
        Assert.Equal(["Wave", "Idle"], _finished);
        Assert.Equal("Wave", _figure.Playing);
        _game.Loop.Step(.4f);
        Assert.Equal(["Wave", "Idle", "Wave"], _finished);
    }

    [Fact]
    public void Shown_again_it_goes_on_where_it_was()
    {
        _figure.Object.Active = false;
        // A hidden figure accepts a clip but its time stands still. The visible time adds up to
        // .75 + .24 = .99, just short of a round, and the last .01 completes it.
        _figure.Play("Idle", loop: true);
        _game.Loop.Step(5);
        _figure.Object.Active = true;
        _game.Loop.Step(.75f);
        _figure.Object.Active = false;
        _game.Loop.Step(5);
        _figure.Object.Active = true;
        _game.Loop.Step(.24f);
        Assert.Empty(_finished);
        _game.Loop.Step(.01f);
        Assert.Equal(["Idle"], _finished);
    }

    [Fact]
    public void An_unknown_name_changes_nothing()
    {
        _figure.Play("Idle", loop: true);
        Assert.False(_figure.Play("Dance", loop: true));
        Assert.Equal("Idle", _figure.Playing);
    }

    [Fact]
    public void Parts_follow_those_that_carry_them_whatever_is_drawn_first()
    {
        var sprite = _game.Loop.Assets.MissingSprite;
        // The head comes first in the list but is carried by the part at index 1, so its place
        // depends on one that follows it. The body's -1 means that nothing carries it.
        var rig = new Rig([
            new("head", sprite, new(-5, 50, 10, 10), new(0, 50), 1),
            new("body", sprite, new(-5, 0, 10, 50), Vector2.Zero, -1),
        ]);
        Span<Matrix3x2> places = stackalloc Matrix3x2[2];

        rig.Place(_game.Loop.Clips.Figures.FindClip("Idle"), 1, places);
        // Turning the body by 90 degrees about the origin takes the neck from (0, 50) to (-50, 0).
        // The comparison allows for rounding in the sine and cosine.
        Assert.Equal(new(-50, 0), Vector2.Transform(new(0, 50), places[0]), (a, b) => Vector2.Distance(a, b) < 1e-3f);

        rig.Place(_game.Loop.Clips.Figures.FindClip("Wave"), .5f, places);
        // The moves of the whole figure and of the head add up: (0, 50) + (0, 10) + (5, 0) = (5,
        // 60).
        Assert.Equal(new(5, 60), Vector2.Transform(new(0, 50), places[0]));
        // Without a clip the parts stand at rest, and the matrices left from the call before must
        // be overwritten.
        rig.Place(null, 0, places);
        Assert.Equal(Matrix3x2.Identity, places[0]);
    }
}
