/*
 * Checks how long a Trail is seen, when it begins anew and how it is drawn. The constructor sets
 * up a camera and one moving object, Fly draws the ribbon by moving it step by step, and the tests
 * read the result from the last frame's indices.
 */
using GameEngine;

namespace Tests.Engine.Effects;

public sealed class TrailTests : IDisposable
{
    private readonly TestLoop _game = new();
    private readonly Trail _trail;

    public TrailTests()
    {
        new SceneObject("camera").AddComponent<Camera>();
        _trail = new SceneObject("spark").AddComponent<Trail>();
        _trail.Lifetime = .5f;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Moves to the right for half a second, then waits.</summary>
    private void Fly(float rest)
    {
        // 30 steps of .05 lead 1.5 units to the right. Each move comes before its step, so each
        // frame sees a new place.
        for (int i = 0; i < 30; i++)
        {
            _trail.Transform.LocalPosition += new System.Numerics.Vector3(.05f, 0, 0);
            _game.Step();
        }
        _game.Seconds(rest);
    }

    /// <summary>
    /// Nothing else in the scene is drawn, so any index belongs to the ribbon.
    /// </summary>
    private bool IsSeen => _game.World.Graphics.LastFrame.Indices.Length > 0;

    [Theory]
    [InlineData(.5f, .3f, true)]
    [InlineData(.5f, .6f, false)]
    [InlineData(0, 0, false)]
    [InlineData(float.PositiveInfinity, 60, true)]
    public void What_it_leaves_behind_is_gone_after_its_lifetime(float lifetime, float rest, bool seen)
    {
        _trail.Lifetime = lifetime;
        Fly(rest);
        Assert.Equal(seen, IsSeen);
    }

    [Fact]
    public void Clearing_and_showing_again_begin_a_new_ribbon()
    {
        Fly(0);
        _trail.Clear();
        _game.Step();
        Assert.False(IsSeen);

        Fly(0);
        _trail.Enabled = false;
        // Moved while it is off: had the old points been kept, a ribbon would now reach from 3
        // back to 0.
        _trail.Transform.LocalPosition = default;
        _trail.Enabled = true;
        _game.Step(2);
        Assert.False(IsSeen);
    }

    [Fact]
    public void A_long_ribbon_is_drawn_in_one_piece()
    {
        _trail.Lifetime = 9;
        Fly(0);
        Fly(0);
        Fly(0);
        Assert.Equal(1, _game.World.Graphics.LastFrame.Commands.Length);
        // 90 steps make about 90 pieces of 12 indices, give or take one at the ends.
        Assert.InRange(_game.World.Graphics.LastFrame.Indices.Length, 89 * 12, 91 * 12);
    }
}
