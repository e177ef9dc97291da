/*
 * Routes entries, exits and speaker changes to the two groups. An entry goes to the side coded in
 * its position, while exits and speaker changes go to both groups, as an id alone does not tell
 * the side. The contexts have to be set before the first entry, because the groups read the
 * character table through them.
 */
namespace Hotfix.Game.UI.Plot;

/// <summary>
/// The stage with its two sides. It raises an event at the end of every entry and exit, at once when there is nothing to animate.
/// </summary>
public sealed class PlotCharacters : PlotSubView
{
    [SubView("CharacterLeft")]
    public PlotCharacterGroup GroupLeft = null!;

    [SubView("CharacterRight")]
    public PlotCharacterGroup GroupRight = null!;

    public event Action<int>? OnCharacterEnterFinished,
        OnCharacterLeaveFinished;

    /// <summary>
    /// Entries are started one after another without waiting, so their animations overlap. A
    /// position with no known side throws and leaves the rest of the list unprocessed.
    /// </summary>
    public void CharacterEnter(CharacterEnterData data) => data.Characters.ForEach(Enter);

    public void CharacterLeave(CharacterLeaveData data) => data.Characters.ForEach(exit => Leave(exit.CharacterId));

    public void SetSpeaker(int characterId)
    {
        GroupLeft.SetSpeaker(characterId);
        GroupRight.SetSpeaker(characterId);
    }

    protected override void SetPlotSubViewContexts(PlotContexts contexts)
    {
        GroupLeft.SetPlotContexts(contexts);
        GroupRight.SetPlotContexts(contexts);
    }

    public override void Reset()
    {
        GroupLeft.Reset();
        GroupRight.Reset();
    }

    public override void Forward()
    {
        GroupLeft.Forward();
        GroupRight.Forward();
    }

    private void Enter(CharacterEnter entry)
    {
        var group = (entry.Position & PlotCharacterPosition.SideMask) switch
        {
            PlotCharacterPosition.SideLeft => GroupLeft,
            PlotCharacterPosition.SideRight => GroupRight,
            _ => throw new ArgumentOutOfRangeException(nameof(entry), $"Unhandled position: {entry.Position}"),
        };
        group.CharacterEnter(entry, () => OnCharacterEnterFinished?.Invoke(entry.CharacterId));
    }

    private void Leave(int characterId)
    {
        if (characterId < 1)
            Logger.Error(LogTagDef.Plot, "Invalid characterId: {0}", characterId);
        // The single | calls both groups in every case; with || a fade on the left would keep the
        // right group from being asked. An id below 1 matches no slot, so it is logged and then
        // reported at once like an absent character.
        bool fadesOut = GroupLeft.CharacterLeave(characterId, Report) | GroupRight.CharacterLeave(characterId, Report);
        if (!fadesOut)
            Report();

        void Report() => OnCharacterLeaveFinished?.Invoke(characterId);
    }
}
