using Hotfix.Common.Constant;

namespace Tests.Players.Journey.Chores;

/// <summary>On a full board: collects what can be collected, then sells or shovels away what is worth least.</summary>
internal sealed class MakeRoom(Keeper keeper) : Chore(keeper)
{
    /// <summary>Free cells that a chest or a dish needs.</summary>
    public const int LeastRoom = 6;

    private const int DigSeconds = 5;

    public override bool TryDo()
    {
        if (Sight.FreeCells >= LeastRoom)
            return false;
        var collectables = Sight.OfType([GoodsTypeDef.Material, GoodsTypeDef.ExpBook, .. GoodsDef.GoodsTypeToResourceType.Keys]);
        if (collectables.Where(item => !item.CanSell()).MinBy(item => item.Level) is { } collectable)
        {
            Collect.Take(Game, Hand, collectable);
            return true;
        }
        var junk = Sight
            .OfType(GoodsTypeDef.Build, GoodsTypeDef.Potted, GoodsTypeDef.Material)
            .Where(item => item.Removable())
            .MinBy(item => item.Level);
        if (junk == null || !Game.IsShown("ButtonShovel"))
            return false;
        if (Hand.Drag("ButtonShovel", junk) && Hand.Tap("SimpleDialog/ButtonGreen"))
            Game.Try(() => Game.Item(junk.EntityId) == null, DigSeconds);
        return true;
    }
}
