using System.Numerics;
using GameEngine;

namespace Hotfix.Game.UI.Plot;

/// <summary>
/// One slot of the stage. Its container swaps positions with other slots; the frame inside it slides in with the portrait.
/// </summary>
public sealed class PlotSlot
{
    private readonly RectTransform _frame;
    private readonly Vector2 _framePosition;

    public PlotSlot(RectTransform container)
    {
        Container = container;
        _frame = (RectTransform)PlotSubView.GetChild(container, "ImageCharacter")!;
        (Place, _framePosition) = (container.AnchoredPosition, _frame.AnchoredPosition);
    }

    public RectTransform Container { get; }

    /// <summary>Where the container stands, or is on its way to.</summary>
    public Vector2 Place { get; set; }

    /// <summary>0 while the slot is empty.</summary>
    public int CharacterId { get; private set; }
    public Image? Portrait { get; private set; }

    /// <summary>Starts a character's entry. A portrait that was in the slot is removed at once.</summary>
    public Tween PerformCharacterEnter(int characterId, Prefab template, PlotCharacterEnterStyle style)
    {
        if (!Enum.IsDefined(style))
            throw new ArgumentOutOfRangeException(nameof(style), $"Unhandled enter style: {style}");
        Clear();
        _frame.Object.Active = true;
        var figure = template.Create(_frame);
        figure.Name = PlotDef.DefaultCharacterInstanceName;
        (CharacterId, Portrait) = (characterId, PlotSubView.GetComponent<Image>(figure));
        if (style == PlotCharacterEnterStyle.Fade && Portrait != null)
        {
            Portrait.Color = new(0, 0, 0, 0);
            return Portrait.TweenColor(PlotDef.CharacterColorHighlight, PlotDef.CharacterEnterDuration).OwnedBy(_frame);
        }
        _frame.AnchoredPosition = _framePosition + new Vector2(PlotDef.CharacterEnterOffset, 0);
        return _frame.TweenAnchoredPosition(_framePosition, PlotDef.CharacterEnterDuration).Eased(Ease.Over);
    }

    /// <summary>Null when there is no portrait to fade.</summary>
    public Tween? TryPerformCharacterLeave()
    {
        CharacterId = 0;
        return Portrait?.TweenAlpha(0, PlotDef.CharacterLeaveDuration).Eased(Ease.Line).OnComplete(Clear);
    }

    /// <summary>Empties the slot. A running entry is completed first, so that its node still finishes.</summary>
    public void Clear()
    {
        _frame.KillTweens(complete: true);
        _frame.Object.DestroyChildren();
        _frame.Object.Active = false;
        _frame.AnchoredPosition = _framePosition;
        (CharacterId, Portrait) = (0, null);
    }
}
