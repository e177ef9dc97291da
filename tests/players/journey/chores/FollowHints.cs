using System.Numerics;
using GameEngine;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Entities;

namespace Tests.Players.Journey.Chores;

/// <summary>
/// Taps "Show me" on one task card after another and does first what the arrow points at. The journey fails when nothing can be done with that,
/// although nothing else is in the way.
/// </summary>
/// <param name="work">What can be done with items.</param>
internal sealed class FollowHints(Keeper keeper, params Chore[] work) : Chore(keeper)
{
    private const int SecondsBetweenHints = 15;

    /// <summary>Steps that the player takes for one hint.</summary>
    private const int MostSteps = 12;

    /// <summary>Where the arrow stands, seen from the first cell of a small and of a large item.</summary>
    private static readonly Vector2 _overSmall = new(0, 98),
        _overLarge = new(138.5f, 148);

    private int _card,
        _goodsId,
        _stepsLeft;

    public override bool TryDo()
    {
        if (_stepsLeft > 0 && TakeStep())
            return true;
        RestFor(SecondsBetweenHints);
        var cards = Game.FindAll("PanelTask/TextCount").FindAll(Game.CanTap);
        if (cards.Count == 0 || !Hand.Tap(cards[_card++ % cards.Count]) || !Game.Try(() => Game.IsShown("MainTaskDialog/TextTitle"), 2))
            return false;
        string task = Game.TextOf("MainTaskDialog/TextTitle");
        if (!Hand.Tap("MainTaskDialog/ButtonFind") || !Game.Try(() => Game.IsShown("UIObject/Arrow") || Game.IsShown("ShopArrow/Arrow"), 2))
            return true; // it leads to another island or to the orders
        if (Game.IsShown("ShopArrow/Arrow"))
            Game.Fail($"\"Show me\" of {task} leads to the shop.");
        if (FindItemUnder(Game.Find("UIObject/Arrow")!) is not { } item)
            return true; // it points at the fog
        (_goodsId, _stepsLeft) = (item.GoodsId, MostSteps);
        if (!TakeStep() && !MustWait(item))
            Game.Fail($"\"Show me\" of {task} points at {item.GoodsId}, with which nothing can be done.");
        return true;
    }

    private bool TakeStep()
    {
        _stepsLeft--;
        Sight.Refresh();
        Sight.Items.RemoveAll(item => item.GoodsId != _goodsId);
        if (Array.Exists(work, chore => chore.TryDo()))
            return true;
        _stepsLeft = 0;
        Sight.Refresh();
        return false;
    }

    private bool MustWait(GoodsEntity item) =>
        item.HasBegun()
        || Hand.IsInterrupted
        || Hand.Avoids(item)
        || !Sight.HasFreeWorker
        || Sight.FreeCells < MakeRoom.LeastRoom
        || !Game.Island.HaveEnoughPhysical(Work.MostEnergy);

    private GoodsEntity? FindItemUnder(SceneObject arrow)
    {
        var board = Game.Board!;
        var point = board.UIObject.ToLocal(arrow.Transform.Position);
        return Game.Items.Find(item =>
        {
            var offset = point - board.UIObject.ToLocal(Game.WorldOf(item.Location));
            var expected = item.GetIntProperty(GoodsPropertyType.Size) > 1 ? _overLarge : _overSmall;
            return Vector2.Distance(new(offset.X, offset.Y), expected) < 5;
        });
    }
}
