using GameEngine;
using Tests.Engine.Input;

namespace Tests.Engine.Widgets;

public sealed class SliderTests : IDisposable
{
    private readonly TestScreen _screen = new();
    private readonly RectTransform _bar,
        _handle;
    private readonly Image _fill;
    private readonly Slider _slider;

    public SliderTests()
    {
        _bar = _screen.Add("Slider", 200, 20);
        _fill = _screen.AddPicture("Fill", 200, 20, _bar).GetComponent<Image>()!;
        _handle = _screen.Add("Handle", 10, 30, _bar, y: 4);
        _slider = _bar.Object.AddComponent<Slider>();
    }

    public void Dispose() => _screen.Dispose();

    [Theory]
    [InlineData(0, 100, 25, 25, .25f)]
    [InlineData(10, 20, 12.5f, 12.5f, .25f)]
    [InlineData(0, 10, 11, 10, 1)]
    [InlineData(0, 10, -1, 0, 0)]
    [InlineData(0, 0, 5, 0, 0)] // an empty range gives an empty bar
    public void It_shows_the_value_as_a_part_of_the_way(float min, float max, float set, float value, float part)
    {
        (_slider.Min, _slider.Max, _slider.Value) = (min, max, set);
        Assert.Equal((value, part), (_slider.Value, _fill.FillAmount));
        Assert.Equal((_bar.Rect.Left + 200 * part, 4), (_handle.LocalPosition.X, _handle.LocalPosition.Y));
    }

    [Fact]
    public void The_player_moves_it_only_if_it_takes_touches()
    {
        var told = new List<float>();
        _slider.Changed.Add(told.Add);
        _fill.TakesTouches = false;
        _screen.Drag(_handle, new(50, 0), frames: 2);
        Assert.Empty(told);
        _slider.TakesTouches = true;
        _screen.Drag(_bar, new(50, 0), frames: 2);
        Assert.Equal([.5f, .625f, .75f], told, (a, b) => Math.Abs(a - b) < .001f);
    }
}
