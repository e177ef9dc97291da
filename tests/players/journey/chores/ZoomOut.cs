namespace Tests.Players.Journey.Chores;

/// <summary>Turns the wheel until much of a grown island is in sight, which saves panning.</summary>
internal sealed class ZoomOut(Keeper keeper) : Chore(keeper)
{
    /// <summary>Half the height of the view, in units of the board.</summary>
    private const float WideView = 7.5f;
    private const int ManyItems = 60;
    private const int SecondsBetweenLooks = 30;

    public override bool TryDo()
    {
        if (Sight.Items.Count < ManyItems || Game.Board!.BoardCamera.Size >= WideView)
            return false;
        RestFor(SecondsBetweenLooks);
        Game.Zoom(notches: -12);
        return true;
    }
}
