namespace Tests.Players.Journey.Chores;

/// <summary>Taps the spirits that drift by. Those that ask for a video fly on.</summary>
internal sealed class CatchSpirits(Keeper keeper) : Chore(keeper)
{
    private const int SecondsBetweenLooks = 30;

    public override bool TryDo()
    {
        var spirits = Sight.IsCrowded ? [] : Game.FindAll("SpiritItem/NormalGift").ConvertAll(gift => gift.Transform.Parent!.Object);
        if (!spirits.Exists(Hand.TapOnBoard))
            RestFor(SecondsBetweenLooks);
        return spirits.Count > 0;
    }
}
