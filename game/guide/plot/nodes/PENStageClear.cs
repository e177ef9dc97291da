/*
 * Sends all recorded characters off the stage while the dialogue box and background fade, and
 * finishes once the last one has left.
 */
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>All characters leave the stage, and the dialogue box and the dimmed background fade out.</summary>
[PlotNodeType((int)PlotEventNodeType.StageClear)]
public sealed class PENStageClear(PlotContexts contexts, PlotConf_Plot_Record row) : PlotEventNode(contexts, row)
{
    protected override void OnRun()
    {
        // With nobody on stage no leave event would arrive to finish the node.
        if (Contexts.CharactersOnStage.Count == 0)
        {
            Finish();
            return;
        }
        Dialogues.FadeOut();
        Contexts.View.FadeOut();
        Characters.OnCharacterLeaveFinished += OnCharacterLeaveFinished;
        Characters.CharacterLeave(
            new([.. Contexts.CharactersOnStage.Select(character => new CharacterLeave(character.CharacterId)).Distinct()])
        );
    }

    protected override void OnForward() => Characters.Forward();

    protected override void Reset() => Characters.OnCharacterLeaveFinished -= OnCharacterLeaveFinished;

    private void OnCharacterLeaveFinished(int characterId)
    {
        // A character who entered twice has two entries but, through Distinct, leaves once, so
        // both entries must go.
        Contexts.CharactersOnStage.RemoveAll(character => character.CharacterId == characterId);
        if (Contexts.CharactersOnStage.Count == 0)
            Finish();
    }
}
