using GameEngine;
using Hotfix.Game.Behaviours;
using Tests.Engine.Animations;

namespace Tests.Game.Board;

public sealed class ParticleMoveTests
{
    [Fact]
    public void Sparks_burst_and_then_fly_to_their_goal_one_after_the_other()
    {
        using var game = new TestLoop();
        var sparks = Nodes.Make(
            "<Particles name='it' life='60' vary='0'><ParticleMove speed='1' speedAddDelta='4' delayTime='.5'/></Particles>",
            game.World
        );
        var particles = sparks.GetComponent<Particles>()!;
        sparks.GetComponent<ParticleMove>()!.Play(new(6, 0, 0), 4);
        game.Seconds(.4);
        Assert.All([0, 1, 2, 3], i => Assert.Equal(0, particles.GetPosition(i).X));
        game.Seconds(.5);
        Assert.True(particles.GetPosition(0).X > .5f);
        Assert.Equal(0, particles.GetPosition(3).X);
        game.Seconds(.9);
        Assert.Equal(4, particles.Count);
        game.Seconds(.5);
        Assert.Equal(0, particles.Count);
    }
}
