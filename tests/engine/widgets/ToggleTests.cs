using GameEngine;
using Tests.Engine.Input;

namespace Tests.Engine.Widgets;

public sealed class ToggleTests : IDisposable
{
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    private Toggle AddToggle(RectTransform? parent = null, float x = 0)
    {
        var rect = _screen.Add("Toggle", 50, 50, parent, x);
        _screen.Add("On", 10, 10, rect);
        _screen.Add("Off", 10, 10, rect);
        return rect.Object.AddComponent<Toggle>();
    }

    [Fact]
    public void Another_value_is_told_at_once_also_from_inside_the_listener()
    {
        var toggle = AddToggle();
        var told = new List<bool>();
        toggle.Changed.Add(told.Add);
        toggle.Changed.Add(isOn => toggle.IsOn = true); // a listener that reverts the change
        toggle.IsOn = true;
        toggle.IsOn = true;
        Assert.Equal([true], told);
        _screen.Tap((RectTransform)toggle.Transform);
        Assert.Equal([true, false, true], told);
        Assert.True(toggle.Object.Find("On")!.Active && !toggle.Object.Find("Off")!.Active);
    }

    [Fact]
    public void In_a_group_one_is_on()
    {
        var group = _screen.Add("Group", 300, 50).Object.AddComponent<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => AddToggle((RectTransform)group.Transform, i * 60)).ToArray();
        Assert.Empty(group.ActiveToggles());
        foreach (int tapped in new[] { 0, 2, 2, 1 })
        {
            _screen.Tap((RectTransform)toggles[tapped].Transform);
            Assert.Equal([toggles[tapped]], group.ActiveToggles());
        }
        var newcomer = AddToggle();
        newcomer.IsOn = true;
        newcomer.Group = group;
        Assert.Equal([newcomer], group.ActiveToggles());
        newcomer.Object.Active = false;
        Assert.Empty(group.ActiveToggles());
    }
}
