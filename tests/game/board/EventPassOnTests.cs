using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;

namespace Tests.Game.Board;

public sealed class EventPassOnTests
{
    private sealed class Ground : Component, IPointerDown
    {
        public int Presses;

        public void OnPointerDown(PointerEvent e) => Presses++;
    }

    /// <summary>Regression: two forwarding objects on top of each other passed a press back and forth until the stack overflowed.</summary>
    [Fact]
    public void A_press_goes_through_to_the_ground_whatever_part_it_hits()
    {
        using var game = new TestLoop();
        new SceneObject("Eye").AddComponent<Camera>();
        var ground = Touchable("Ground", null, 0).AddComponent<Ground>();
        foreach (string name in new[] { "Fog", "Item" })
        {
            var over = new SceneObject(name);
            over.AddComponent<EventPassOn>().Enable = true;
            Touchable("Part", over.Transform, 1);
            Touchable("Other part", over.Transform, 2);
        }
        game.Input.Tap(new(ScreenSize.Width / 2f, ScreenSize.Height / 2f));
        game.Step(2);
        Assert.Equal(1, ground.Presses);
    }

    /// <summary>A forwarding object like the backdrop of a popup.</summary>
    private sealed class Cover : Component, IPointerDown
    {
        public SceneObject? Behind;

        public void OnPointerDown(PointerEvent e) => PointerDelivery.Send(Behind, PointerEventKind.Down, e);
    }

    [Fact]
    public void What_a_cover_hands_on_does_not_come_back_to_it()
    {
        using var game = new TestLoop();
        new SceneObject("Eye").AddComponent<Camera>();
        var ground = Touchable("Ground", null, 0).AddComponent<Ground>();
        var item = Touchable("Item", null, 1);
        item.AddComponent<EventPassOn>().Enable = true;
        Touchable("Cover", null, 2).AddComponent<Cover>().Behind = item;
        game.Input.Tap(new(ScreenSize.Width / 2f, ScreenSize.Height / 2f));
        game.Step(2);
        Assert.Equal(1, ground.Presses);
    }

    private static SceneObject Touchable(string name, Transform? parent, int order)
    {
        var made = new SceneObject(name, parent);
        made.AddComponent<BoxCollider>().Size = new Vector2(2);
        made.AddComponent<SpriteRenderer>().SortingOrder = order;
        return made;
    }
}
