using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Taps the spirits that drift by and the elves that carry festival points. Spirits that ask for a video fly on.</summary>
internal sealed class CatchSpirits(Keeper keeper) : Chore(keeper)
{
    private const int SecondsBetweenLooks = 30;

    public override bool TryDo()
    {
        var spirits = Sight.IsCrowded ? [] : Game.FindAll("SpiritItem/NormalGift").Select(gift => gift.Transform.Parent!.Object);
        var catchable = Game.FindAll("ActivityElf/Elf").Concat(spirits).ToList();
        if (!catchable.Exists(Hand.TapOnBoard))
            RestFor(SecondsBetweenLooks);
        return catchable.Count > 0;
    }
}
