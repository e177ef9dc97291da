/*
 * Speaks one line for a character who is already on the stage. OnRun checks the speaker, then Say
 * fills the dialogue box and starts the typing. OnChatFinished only marks the line as complete;
 * the next tap finishes the node. An invalid row or absent speaker is logged and skipped.
 */
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>A character says one line. A tap speeds up the typing; a tap after it has finished continues the story.</summary>
[PlotNodeType((int)PlotEventNodeType.Chat)]
public sealed class PENChat(PlotContexts contexts, PlotConf_Plot_Record row) : PlotEventNode(contexts, row)
{
    private bool _chatFinished;

    protected override void OnRun()
    {
        // The row must hold exactly one number. When nobody matches, Find returns a default tuple
        // whose id 0 fails the "> 0" test, so the last branch is taken.
        if (ParseStringParams(Row.CommonParams) is not [var speakerId])
            SkipForInvalidParams();
        else if (speakerId < 1)
            Skip("Invalid characterId: {0}", speakerId);
        else if (Contexts.CharactersOnStage.Find(character => character.CharacterId == speakerId) is (> 0, var position))
            Say(speakerId, position);
        else
            Skip("Character not found on stage, id: {0}, plotId: {1}, nodeId: {2}", speakerId, Row.PlotId, Row.NodeId);
    }

    protected override void OnForward()
    {
        if (_chatFinished)
            Finish();
        else
            Dialogues.Forward();
    }

    protected override void Reset()
    {
        Dialogues.OnChatFinished -= OnChatFinished;
        Dialogues.Next.Active = false; // the line stays while the next character enters, but waits for no tap
    }

    private void Say(int speakerId, PlotCharacterPosition position)
    {
        Characters.SetSpeaker(speakerId);
        Dialogues.SetSpeakerPosition(position);
        // A missing character row gives an empty name, and the line is still spoken.
        string? nameId = Contexts.ConfigReader.GetRecord<PlotConf_Character_Record>("CharacterId", speakerId)?.Name;
        Dialogues.SetDialogues(Localize(nameId), Localize(Row.Dialogue));
        Dialogues.OnChatFinished += OnChatFinished;
        Dialogues.Play();
    }

    private void OnChatFinished()
    {
        _chatFinished = true;
        // A tap during typing leaves Forwarding set; clearing it lets the next tap through to
        // finish the node.
        ForwardFinish();
    }

    private static string Localize(string? textId) => string.IsNullOrEmpty(textId) ? "" : LocalizationUtils.GetLocalizedText(textId);
}
