/*
 * Puts one character on the stage and finishes when that character's entrance ends.
 */
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>A character comes onto the stage.</summary>
[PlotNodeType((int)PlotEventNodeType.CharacterEnter)]
public sealed class PENCharacterEnter(PlotContexts contexts, PlotConf_Plot_Record row) : PlotEventNode(contexts, row)
{
    private int _characterId;

    protected override void OnRun()
    {
        if (ParseStringParams(Row.CommonParams) is not [var characterId, var place, var style])
        {
            SkipForInvalidParams();
            return;
        }
        if (!PlotDef.ConfigPositionToCharacterPosition.TryGetValue(place, out var position))
        {
            LogError("ConfigPositionToCharacterPosition failed: {0}", place);
            position = PlotCharacterPosition.LeftMiddle;
        }
        _characterId = characterId;
        // Recorded before the animation ends, so that later chat nodes find the speaker and a
        // stage clear knows whom to remove.
        Contexts.CharactersOnStage.Add((characterId, position));
        Characters.OnCharacterEnterFinished += OnCharacterEnterFinished;
        Characters.CharacterEnter(new([new(characterId, position, (PlotCharacterEnterStyle)style)]));
    }

    /// <summary>
    /// ForwardFinish is not called here, so only the first tap reaches the animation.
    /// </summary>
    protected override void OnForward() => Characters.Forward();

    protected override void Reset() => Characters.OnCharacterEnterFinished -= OnCharacterEnterFinished;

    private void OnCharacterEnterFinished(int characterId)
    {
        // Entrances running in parallel raise the same event, so the node reacts only to its own
        // character.
        if (characterId == _characterId)
            Finish();
    }
}
