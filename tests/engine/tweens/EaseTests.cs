using GameEngine;

namespace Tests.Engine.Tweens;

public sealed class EaseTests
{
    [Theory]
    [InlineData(Ease.Out, .4375f, .75f)]
    [InlineData(Ease.In, .0625f, .25f)]
    [InlineData(Ease.Soft, .1464f, .5f)]
    [InlineData(Ease.Over, .8174f, 1.0877f)]
    [InlineData(Ease.Line, .25f, .5f)]
    [InlineData(Ease.Hold, 0, 0)]
    [InlineData(Ease.CubicIn, .0156f, .125f)]
    [InlineData(Ease.QuinticIn, .001f, .0313f)]
    public void Each_ease_starts_at_0_and_ends_at_1_in_its_own_way(Ease ease, float atAQuarter, float atHalf)
    {
        Assert.Equal(0, ease.At(0), 3);
        Assert.Equal(atAQuarter, ease.At(.25f), 3);
        Assert.Equal(atHalf, ease.At(.5f), 3);
        Assert.Equal(1, ease.At(1), 3);
    }
}
