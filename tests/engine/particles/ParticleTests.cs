/*
 * Checks how Particles are thrown, move, end and are drawn. A test builds a component from markup
 * with Make, lets time pass on _game with Step or Seconds, then compares counts and places. Much
 * of what is tested shows only after a frame, so the steps between the calls matter. xUnit makes a
 * new instance for each case, so cases share no loop.
 */
using System.Numerics;
using GameEngine;
using Tests.Engine.Animations;

namespace Tests.Engine.Effects;

public sealed class ParticleTests : IDisposable
{
    private readonly TestLoop _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Attributes left out keep their defaults, and some expected numbers rest on these, such as a
    /// life of one second.
    /// </summary>
    private Particles Make(string attributes) => Nodes.Make($"<Particles name='it' {attributes}/>", _game.World).GetComponent<Particles>()!;

    private static Vector2 PlaceOf(Particles particles, int index) => new(particles.GetPosition(index).X, particles.GetPosition(index).Y);

    private static void AssertNear(Vector2 expected, Vector2 actual) => Assert.InRange(Vector2.Distance(expected, actual), 0, 1e-3f);

    /// <summary>
    /// With '0:2 .3:5' two start at 0 and five at .3: at .4 all 7 live, at 1.2 the first two are
    /// over and 5 remain. A rate of 10 throws at 0, .1 and so on up to .9, so .95 seconds give 10,
    /// not 9. A rate of .5 throws every two seconds, so at 100.5 only the one from 100 is alive.
    /// </summary>
    [Theory]
    [InlineData("burst='8'", .1f, 8)]
    [InlineData("burst='0:2 .3:5'", .2f, 2)]
    [InlineData("burst='0:2 .3:5'", .4f, 7)]
    [InlineData("burst='0:2 .3:5'", 1.2f, 5)]
    [InlineData("burst='0:2 .3:5' loop='true'", 5.4f, 7)]
    [InlineData("burst='1.5:3'", 1.6f, 3)]
    [InlineData("rate='10'", .95f, 10)]
    [InlineData("rate='10' time='.5' life='2'", 1.5f, 5)]
    [InlineData("rate='10' loop='true'", 100.05f, 10)]
    [InlineData("rate='10' loop='true' max='4'", 100.05f, 4)]
    [InlineData("rate='.5' loop='true' life='1'", 100.5f, 1)]
    public void So_many_live_at_a_moment_at_every_frame_rate(string attributes, float seconds, int count)
    {
        // The counts must not depend on how time is cut into frames. The last length exceeds all
        // the tested times.
        foreach (float frame in (float[])[.0165f, .17f, 200])
        {
            var particles = Make(attributes);
            _game.Seconds(seconds, frame);
            Assert.Equal(count, particles.Count);
            particles.Object.Destroy();
        }
    }

    /// <summary>
    /// After half a second, speed '4 0' has fallen evenly from 4 to 2 within a life of one second,
    /// which makes 4 · .5 - 2 · .25 = 1.5. Speed '0 4 0' has just reached its peak and made 1.
    /// Gravity 8 pulls down by 8 · .25 / 2 = 1.
    /// </summary>
    [Theory]
    [InlineData("aim='90 0' speed='2'", 0, 1)]
    [InlineData("aim='0 0' speed='4 0'", 1.5f, 0)]
    [InlineData("aim='0 0' speed='0 4 0'", 1, 0)]
    [InlineData("gravity='8'", 0, -1)]
    [InlineData("gravity='-8' aim='0 0' speed='2'", 1, 1)]
    public void They_fly_as_their_speed_and_gravity_say(string attributes, float x, float y)
    {
        var particles = Make($"burst='1' vary='0' {attributes}");
        _game.Seconds(.5);
        AssertNear(new(x, y), PlaceOf(particles, 0));
    }

    [Theory]
    [InlineData("point", 0, 0)]
    [InlineData("ring 2 1", 1, 1)]
    [InlineData("disc 2 1", 0, 1)]
    [InlineData("box 4 2", 0, 1.42f)]
    public void They_start_where_their_shape_says(string shape, float nearest, float farthest)
    {
        var particles = Make($"burst='200' shape='{shape}'");
        _game.Step(1);
        Assert.Equal(200, particles.Count);
        // Dividing by the half axes (2, 1) turns the ellipse into a unit circle, so ring is 1 and
        // disc at most 1. A corner of the box becomes (1, 1), whose length is 1.414.
        for (int i = 0; i < particles.Count; i++)
            Assert.InRange((PlaceOf(particles, i) / new Vector2(2, 1)).Length(), nearest - 1e-4f, farthest + 1e-4f);
    }

    [Fact]
    public void The_same_seed_gives_the_same_picture()
    {
        Vector2 Throw()
        {
            // Set anew before each throw, or the second would go on in the row of random numbers
            // where the first ended.
            _game.Loop.Clips.Random = new(5);
            var particles = Make("burst='3' speed='3' life='1 2' shape='disc 2'");
            _game.Seconds(.5);
            return PlaceOf(particles, 2);
        }
        Assert.Equal(Throw(), Throw());
    }

    [Fact]
    public void They_can_be_led_to_a_place_and_end_there()
    {
        var particles = Make("life='4' max='8' speed='2 0'");
        particles.Object.Transform.LocalPosition = new(7, 0, 0);
        particles.Stop();
        // Emit works on a stopped component too, but max still holds: of 10 only 8 come.
        particles.Emit(10);
        Assert.Equal(8, particles.Count);
        _game.Seconds(1);
        particles.SetPosition(3, new(100, 50, 0));
        AssertNear(new(100, 50), PlaceOf(particles, 3));
        Assert.Equal(3, particles.GetRemainingLife(3), 3);
        // A life of 0 does not remove it at once. Its index and place stay valid until the next
        // step.
        particles.SetRemainingLife(3, 0);
        AssertNear(new(100, 50), PlaceOf(particles, 3));
        _game.Step(1);
        Assert.Equal(7, particles.Count);
    }

    [Fact]
    public void Playing_stopping_and_holding_back_with_and_without_children()
    {
        var parent = Make("rate='10' loop='true' life='9'");
        var child = Make("rate='10' loop='true' life='9'");
        child.Transform.SetParent(parent.Transform);
        _game.Seconds(.95);
        // The parent stops alone, while the child goes on playing but throws nothing. With a life
        // of 9 seconds both keep their 10.
        parent.Stop(withChildren: false);
        child.Emits = false;
        _game.Seconds(1);
        Assert.Equal((10, 10), (parent.Count, child.Count));

        child.Emits = true;
        parent.Play();
        // Both gain just 10: what the child held back in the second before is not made up for.
        _game.Seconds(.95);
        Assert.Equal((20, 20), (parent.Count, child.Count));
        parent.Stop(clear: true);
        _game.Seconds(1);
        Assert.Equal((0, 0, false), (parent.Count, child.Count, child.IsPlaying));
    }

    [Fact]
    public void Off_and_on_in_one_call_throws_the_burst_again()
    {
        var particles = Make("burst='5' life='.5'");
        _game.Seconds(2);
        Assert.Equal(0, particles.Count);
        (particles.Object.Active, particles.Object.Active) = (false, true);
        // The tuple above assigns from left to right, so the object went off and on with no frame
        // between.
        _game.Step(1);
        Assert.Equal(5, particles.Count);
    }

    /// <summary>
    /// The place is read straight after the move, without a step: particles that do not stay follow
    /// their object at once.
    /// </summary>
    [Theory]
    [InlineData("true", 0)]
    [InlineData("false", 50)]
    public void They_stay_behind_when_told(string stay, float x)
    {
        var particles = Make($"burst='1' stay='{stay}'");
        _game.Step(1);
        particles.Transform.LocalPosition = new(50, 0, 0);
        AssertNear(new(x, 0), PlaceOf(particles, 0));
    }

    [Fact]
    public void A_hundred_of_them_are_one_draw_call_and_allocate_nothing()
    {
        long Allocated()
        {
            // The first steps are left out of the measurement, so that what is set up once does
            // not count.
            _game.Step(3);
            long before = GC.GetAllocatedBytesForCurrentThread();
            _game.Step(20);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        new SceneObject("camera").AddComponent<Camera>();
        long without = Allocated();
        var particles = Make("burst='100' life='99' shape='disc 1' speed='1' turn='0 90'");
        particles.Material = new() { Sprite = _game.Loop.Assets.MissingSprite };
        // The loop may allocate something itself, so the empty scene is the measure, not zero.
        Assert.Equal(without, Allocated());
        // 100 particles with 6 indices each, two triangles per particle.
        Assert.Equal(600, _game.World.Graphics.LastFrame.Indices.Length);
        Assert.Equal(1, _game.World.Graphics.LastFrame.Commands.Length);
    }
}
