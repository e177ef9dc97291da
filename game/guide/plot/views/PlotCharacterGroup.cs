/*
 * Places characters in the three slots of one side and animates their entries, exits and changes
 * of speaker. OnActivate builds the slots from the containers, so it has to run before the other
 * calls. A slot keeps its index in _slots for good, while its container may trade places with
 * another; _front tells which slot is in the middle. Entries, exits and swaps pass their tweens
 * through Track, which is how Forward and Reset reach them.
 */
using GameEngine;
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>One side of the stage, with three slots. The speaker moves to the middle and is highlighted.</summary>
public sealed class PlotCharacterGroup : PlotSubView
{
    [Component("CharacterL")]
    public RectTransform ContainerLeft = null!;

    [Component("CharacterM")]
    public RectTransform ContainerMiddle = null!;

    [Component("CharacterR")]
    public RectTransform ContainerRight = null!;

    private readonly List<Tween> _runningTween = [];
    private PlotSlot[] _slots = [];

    /// <summary>The slot that stands in the middle now.</summary>
    private PlotSlot _front = null!;

    public bool IsCharacterInGroup(int characterId) => SlotsOf(characterId).Any();

    /// <summary>Null for a character who is not on this side.</summary>
    public RectTransform? GetCharacterContainer(int characterId) => SlotsOf(characterId).FirstOrDefault()?.Container;

    /// <summary>The container that begins the story in the middle.</summary>
    public RectTransform GetMiddleCharacter() => ContainerMiddle;

    public void CharacterEnter(CharacterEnter entry, Action finished)
    {
        // The masked offset counts from 1: 1 is the left slot, 2 the middle and 3 the right, by
        // index and not by where a container stands after a swap. Offset 0 gives index -1, for
        // which ElementAtOrDefault returns null.
        var slot = _slots.ElementAtOrDefault((int)(entry.Position & PlotCharacterPosition.OffsetMask) - 1);
        if (entry.CharacterId < 1)
            Logger.Error(LogTagDef.Plot, "Invalid characterId: {0}", entry.CharacterId);
        else if (slot != null && slot.CharacterId != entry.CharacterId && LoadCharacter(entry.CharacterId) is { } template)
        {
            Track(slot.PerformCharacterEnter(entry.CharacterId, template, entry.EnterStyle)).OnComplete(finished);
            return;
        }
        // A bad id, an offset without a slot, a character already in that slot or a prefab that
        // did not load changes nothing on stage, but still reports, so that a caller waiting for
        // the entry can go on.
        finished();
    }

    /// <summary>Fades the character out. Returns false, and never calls back, when the character is not on this side.</summary>
    public bool CharacterLeave(int characterId, Action finished)
    {
        // TryPerformCharacterLeave sets the slot's id to 0 at once, so lookups no longer find a
        // character who is fading. ToList runs the query a single time; a second pass would find
        // no slot and the count would be 0.
        var exits = SlotsOf(characterId).Select(slot => slot.TryPerformCharacterLeave()).OfType<Tween>().ToList();
        exits.ForEach(exit => Track(exit).OnComplete(finished));
        return exits.Count > 0;
    }

    public void SetSpeaker(int characterId)
    {
        if (SlotsOf(characterId).FirstOrDefault() is { } speaker && speaker != _front)
        {
            ExchangePosition(_front, speaker);
            _front = speaker;
        }
        // Also runs when the speaker stands on the other side, which darkens the portraits here.
        HighlightCharacters(characterId);
    }

    public override void Forward()
    {
        foreach (var tween in _runningTween.ToList())
            tween.Speed = PlotDef.ForwardTimeScale;
    }

    public override void Reset()
    {
        // Tweens are stopped before the slots are emptied, because Clear completes what still runs
        // on a frame.
        _runningTween.ForEach(tween => tween.Kill());
        _runningTween.Clear();
        Array.ForEach(_slots, slot => slot.Clear());
    }

    protected override void OnActivate()
    {
        // _front and the middle entry of _slots must be the same object, since SetSpeaker compares
        // them by reference.
        _front = new(ContainerMiddle);
        _slots = [new(ContainerLeft), _front, new(ContainerRight)];
    }

    /// <summary>
    /// Empty slots carry id 0, so the check for a positive id keeps a search for 0 from matching
    /// them.
    /// </summary>
    private IEnumerable<PlotSlot> SlotsOf(int characterId) => _slots.Where(slot => characterId > 0 && slot.CharacterId == characterId);

    private Prefab? LoadCharacter(int characterId) =>
        LoadAsset<Prefab>(
            PathDef.PlotCharacterPrefabDir
                + (
                    PlotContexts.ConfigReader.GetRecord<PlotConf_Character_Record>("CharacterId", characterId)?.TachiePath1
                    ?? PlotDef.DefaultCharacter
                )
        );

    private void ExchangePosition(PlotSlot previous, PlotSlot speaker)
    {
        // The swap trades the Place values, not the current positions, so one that starts while
        // another is under way still aims at proper resting places. With places 0 and 300, the old
        // front slot heads for 300 and the speaker for 0.
        const float Seconds = PlotDef.CharacterPositionExchangeDuration;
        (previous.Place, speaker.Place) = (speaker.Place, previous.Place);
        Track(previous.Container.TweenAnchoredPosition(previous.Place, Seconds));
        Track(speaker.Container.TweenAnchoredPosition(speaker.Place, Seconds));
        // Halfway through, the speaker becomes the last sibling and is drawn over the others.
        Track(Tween.After(Seconds / 2, speaker.Container.SetAsLastSibling));
    }

    private void HighlightCharacters(int speakerId)
    {
        foreach (var slot in _slots)
            slot.Portrait?.Color = slot.CharacterId == speakerId ? PlotDef.CharacterColorHighlight : PlotDef.CharacterColorDarken;
    }

    private Tween Track(Tween tween)
    {
        // Finished tweens are dropped here, so the list does not grow with the length of the
        // story.
        _runningTween.RemoveAll(tracked => !tracked.IsRunning);
        _runningTween.Add(tween);
        return tween;
    }
}
