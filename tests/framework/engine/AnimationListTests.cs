/*
 * Checks that an AnimationList plays its named clips through the Animation component of its
 * object, wherever the markup declares the two. The constructor registers the component types and
 * adds two motions before a template refers to them by name. Each template then goes through the
 * same scenario: automatic opening, unknown names, closing awaited as a routine, and reopening
 * when the object is switched on again.
 */
using GameEngine;
using Ostrel.Core.Behaviours;
using Tests.Engine.Animations;

namespace Tests.Framework.Engine;

public sealed class AnimationListTests : IDisposable
{
    private readonly TestLoop _loop = new();

    public AnimationListTests()
    {
        ComponentRegistry.Add(typeof(AnimationList).Assembly);
        _loop.Loop.Clips.Motions.Add(
            Nodes.Parse(
                """
                <Motions>
                  <Motion name="panel-open"><Key at="0" scale=".5"/><Key at="1"/></Motion>
                  <Motion name="panel-close"><Key at="0"/><Key at=".5" scale="0"/></Motion>
                </Motions>
                """
            )
        );
    }

    public void Dispose() => _loop.Dispose();

    [Theory]
    [InlineData(
        """<Empty name="Panel"><AnimationList Open="panel-open" CloseAnimation="panel-close" default="Open" auto="true"/></Empty>"""
    )]
    [InlineData(
        """<Empty name="Panel"><Animation Open="panel-open" default="Open" auto="true"/><AnimationList CloseAnimation="panel-close"/></Empty>"""
    )]
    [InlineData(
        """<Empty name="Panel"><AnimationList CloseAnimation="panel-close"/><Animation Open="panel-open" default="Open" auto="true"/></Empty>"""
    )]
    public void Plays_its_clips_on_the_animation_of_the_object(string template)
    {
        var panel = Nodes.Make(template, _loop.World);
        var list = panel.GetComponent<AnimationList>()!;
        // Read before any step: the first key of the default clip already applies when the object
        // is made.
        Assert.Equal(.5f, panel.Transform.WorldScale.X);
        _loop.Seconds(1);
        Assert.Equal(1, panel.Transform.WorldScale.X);

        Assert.Null(list.GetAnimation("Unknown"));
        Assert.False(list.Play("Unknown"));
        // An unknown name gives a routine that has ended as soon as it starts, so a caller waiting
        // for it cannot hang.
        Assert.False(list.StartRoutine(list.PlayUntilFinished("Unknown")).IsRunning);

        var closing = list.StartRoutine(list.PlayUntilFinished("CloseAnimation"));
        // The closing clip ends at .5 seconds: .4 falls inside it, .4 + .2 = .6 beyond it.
        _loop.Seconds(.4);
        Assert.True(closing.IsRunning);
        _loop.Seconds(.2);
        Assert.False(closing.IsRunning);
        Assert.Equal(0, panel.Transform.WorldScale.X);

        // Switching on starts the default clip again, which brings the scale from 0 back to 1.
        panel.Active = false;
        panel.Active = true;
        _loop.Seconds(1);
        Assert.Equal(1, panel.Transform.WorldScale.X);
        // The first template declares no Animation, so the list has to add one. The others declare
        // it before or after the list, and it must be reused.
        Assert.Single(panel.Components, component => component is Animation);
    }
}
