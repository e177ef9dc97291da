using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>All characters leave, and the dialogue box and the shade go with them.</summary>
public sealed class PENStageClear(PlotContexts contexts, PlotConf_Plot_Record row) : PlotEventNode(contexts, row)
{
    protected override void OnRun()
    {
        if (Contexts.CharactersOnStage.Count == 0)
        {
            Finish();
            return;
        }
        Dialogues.FadeOut();
        Contexts.View.FadeOut();
        Characters.OnCharacterLeaveFinished += OnCharacterLeaveFinished;
        foreach (int characterId in Contexts.CharactersOnStage.Select(character => character.CharacterId).Distinct().ToList())
            Characters.CharacterLeave(characterId);
    }

    protected override void OnForward() => Characters.Forward();

    protected override void OnStop() => Characters.OnCharacterLeaveFinished -= OnCharacterLeaveFinished;

    private void OnCharacterLeaveFinished(int characterId)
    {
        Contexts.CharactersOnStage.RemoveAll(character => character.CharacterId == characterId);
        if (Contexts.CharactersOnStage.Count == 0)
            Finish();
    }
}
