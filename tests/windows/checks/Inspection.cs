using System.Numerics;
using System.Text.RegularExpressions;
using Game.Common;
using GameEngine;

namespace Tests.Windows.Checks;

/// <summary>What is wrong with a window as it stands on the screen.</summary>
public static partial class Inspection
{
    /// <summary>In units of the screen.</summary>
    private const float SmallestLegible = 13;

    /// <summary>A text that has to shrink further no longer looks like its neighbours.</summary>
    private const float MostShrunk = .5f;

    private const float Tolerance = 2;

    public static IEnumerable<string> FindFaults(WholeGame game, SceneObject subject, LanguageType language)
    {
        var all = Shown.Below(subject);
        foreach (var (index, shown) in all.Index())
        {
            if (shown.Graphic is Image image && LacksPicture(image))
                yield return $"{Name(image)} has no picture";
            if (shown.Graphic is not Text { Value.Length: > 0 } text)
                continue;
            string? fault = WordingFault(text, language) ?? SizeFault(text, shown);
            fault ??= PlaceFault(shown, all[..index]) ?? CoverFault(shown, all[(index + 1)..]);
            if (fault != null)
                yield return $"{Name(text)} {fault}: \"{text.Value.ReplaceLineEndings(" ")}\"";
        }
        foreach (var control in all.Where(IsInReach).Select(ControlOf).OfType<Control>().Distinct())
            if (IsWired(control) && !CanHit(game, control.Object))
                yield return $"{Name(control)} cannot be hit";

        string Name(Component part) => part.Object.Path[(subject.Path.Length - subject.Name.Length)..];
    }

    /// <summary>Without a sprite a white image is a white box.</summary>
    private static bool LacksPicture(Image image) =>
        (image.OverrideSprite ?? image.Sprite) is { } sprite ? sprite.Path == "missing" : image.Color == Color.White;

    private static string? WordingFault(Text text, LanguageType language) =>
        Leftover().IsMatch(text.Value) ? "shows an id or a placeholder"
        : text.LacksGlyphs ? "has a letter that no font has"
        : Wording.IsForeign(text.Value, language) ? "is not translated"
        : null;

    private static string? SizeFault(Text text, Shown shown)
    {
        float size = text.ShownSize * new Vector2(shown.ToScreen.M21, shown.ToScreen.M22).Length();
        return text.Overflows ? "does not fit"
            : size < SmallestLegible - .1f || text.ShownSize < text.FontSize * MostShrunk
                ? $"is too small ({size:F0}, {text.ShownSize} of {text.FontSize})"
            : null;
    }

    /// <summary>A text stays on the screen, within its masks except where its list scrolls, and on the button or panel under its middle.</summary>
    private static string? PlaceFault(Shown text, List<Shown> behind)
    {
        var (sideways, upright) = SticksOut(text.Area, text.Clip);
        if (sideways && !text.Lists.Any(list => list.Horizontal) || upright && !text.Lists.Any(list => list.Vertical))
            return "is cut off";
        var plate = behind.FindLast(other =>
            other.List == text.List && other.Area.Contains(text.Area.Center) && (IsPlate(other) || IsOwnBadge(other))
        );
        return plate != null && SticksOut(text.Area, plate.Area) != default ? $"leaves {plate.Graphic.Object.Name}" : null;

        // A badge may hang over the edge of a plate, and its text with it.
        bool IsOwnBadge(Shown other) =>
            other.Graphic is Image { Sprite: not null }
            && other.Graphic.Transform == text.Graphic.Transform.Parent
            && SticksOut(text.Area, other.Area) == default;
    }

    /// <summary>No other text lies on a text, and no button. What lies on a plate in front of it is a tip or another page.</summary>
    private static string? CoverFault(Shown text, List<Shown> inFront)
    {
        foreach (var other in inFront.Where(other => Overlap(other.Visible, text.Visible)))
        {
            bool isButton = other.Graphic is Image && other.Graphic.GetComponent<Control>() != null;
            if (IsPlate(other) && !isButton)
                return null;
            if (other.Graphic is Text { Value.Length: > 0 } ? other.VisibleLines.Any(Touches) : isButton && Touches(other.Visible))
                return $"lies under {other.Graphic.Object.Name}";
        }
        return null;

        bool Touches(Rect area) => text.VisibleLines.Any(line => Overlap(line, area));
    }

    /// <summary>An item's icon is a button everywhere, also in cells that take the tap themselves.</summary>
    private static bool IsWired(Control control) =>
        control.Interactable && control is not Button { Clicked.HasAny: false } && control.Transform.Parent!.Object.Name != "ItemIcon";

    /// <summary>A button may hand its work to a larger one among its children.</summary>
    private static bool CanHit(WholeGame game, SceneObject control) =>
        Enumerable
            .Range(0, control.Transform.ChildCount)
            .Select(i => control.Transform.GetChild(i).Object)
            .Where(child => child.Active && child.GetComponent<Button>() != null)
            .Prepend(control)
            .Any(game.CanTap);

    /// <summary>Panels, buttons and bars are the pictures that stretch.</summary>
    private static bool IsPlate(Shown shown) => shown.Graphic is Image { Sprite: { } sprite, FillAmount: 1 } && sprite.Slices != default;

    private static bool IsInReach(Shown shown) => shown.List == null || shown.Clip.Contains(shown.Area.Center);

    /// <summary>The control that a picture or a label belongs to.</summary>
    private static Control? ControlOf(Shown shown) =>
        (shown.Graphic.GetComponent<Control>() ?? shown.Graphic.Transform.Parent?.Object.GetComponent<Control>())
            is { Enabled: true } control
            ? control
            : null;

    private static (bool Sideways, bool Upright) SticksOut(Rect inner, Rect outer) =>
        (
            inner.Left < outer.Left - Tolerance || inner.Right > outer.Right + Tolerance,
            inner.Bottom < outer.Bottom - Tolerance || inner.Top > outer.Top + Tolerance
        );

    private static bool Overlap(Rect a, Rect b) => a.Intersect(b) is { Width: > Tolerance, Height: > Tolerance };

    [GeneratedRegex(@"ID_\w|\{\d*(:\w+)?\}|\\n|\.png|\bNaN\b|System\.")]
    private static partial Regex Leftover();
}
