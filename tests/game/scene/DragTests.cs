using System.Numerics;
using GameEngine;
using Xunit.Abstractions;

namespace Tests.Game.Scenes;

public sealed class DragTests(ITestOutputHelper output) : IDisposable
{
    private readonly TestIsland _island = new();

    public void Dispose() => _island.Dispose();

    [Fact]
    public void Three_of_a_kind_merge()
    {
        _island.Clear();
        _island.Put(TestIsland.Brick, new(-5, -2), new(-5, -1), new(-8, -2));
        _island.AssertAgreement();
        _island.Drag(new(-8, -2), new(-5, -2));
        Assert.Equal(TestIsland.BrickStack, _island.At(new(-5, -2))!.GoodsId);
        _island.Loop.Seconds(2);
        _island.AssertAgreement();
    }

    [Fact]
    public void Items_that_go_while_their_views_are_made_leave_nothing_behind()
    {
        _island.Clear();
        foreach (var (wait, islander) in new[] { 1171003, 1172003, 1173004, 1174004 }.Index()) // each has pictures of its own to load
        {
            ulong id = _island.Goods.AddSingleGoods(islander, new(-5, -2), isPlayAppearAnim: false, delayTime: 1);
            _island.Loop.Step(wait + 1);
            _island.Goods.RemoveSingleGoods(id, isDirect: true);
            _island.Loop.Seconds(1);
            _island.AssertAgreement();
        }
    }

    /// <summary>Drags, taps and waits; most of them at items, and half of the drags to others of their kind. New items keep coming.</summary>
    [Fact]
    public void Whatever_the_player_does_the_picture_agrees_with_the_rules()
    {
        int seed = Environment.TickCount;
        output.WriteLine($"Seed {seed}");
        var random = new Random(seed);
        for (int i = 1; i <= 1000; i++)
        {
            var items = _island.Items.Where(item => item.Interactive()).ToList();
            var item = items[random.Next(items.Count)];
            if (i % 10 == 0)
            {
                _island.Goods.DropGoods(item.Location, new([TestIsland.Brick, TestIsland.Penny]), null);
                _island.LookAt(item); // the drags move the board, too
            }
            var alike = items.FindAll(other => other.GoodsId == item.GoodsId);
            var from = random.Next(5) == 0 ? Anywhere() : _island.PointOf(item.Location);
            var to = random.Next(2) == 0 ? Anywhere() : _island.PointOf(alike[random.Next(alike.Count)].Location);
            _island.Loop.Input.Press(from);
            _island.Loop.Step(random.Next(1, 4));
            if (random.Next(4) > 0)
            {
                _island.Loop.Input.Move(Vector2.Lerp(from, to, .5f));
                _island.Loop.Step(random.Next(1, 4));
                _island.Loop.Input.Move(to);
                _island.Loop.Step(random.Next(1, 4));
            }
            _island.Loop.Input.Release(to);
            _island.Loop.Step(random.Next(1, 20));
            if (i % 100 != 0)
                continue;
            _island.Loop.Seconds(3);
            _island.AssertAgreement();
        }

        Vector2 Anywhere() => new(random.Next(ScreenSize.Width), random.Next(ScreenSize.Height));
    }
}
