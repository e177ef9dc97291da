using System.Numerics;
using GameEngine;

namespace Tests.Windows.Checks;

/// <summary>A text or picture as it stands on the screen.</summary>
/// <param name="Area">Of a text, what its letters cover.</param>
/// <param name="Clip">What masks leave of the screen for it.</param>
/// <param name="List">The list that it scrolls with.</param>
public sealed record Shown(Graphic Graphic, Rect Area, Rect Clip, ScrollRect? List, Matrix3x2 ToScreen)
{
    public static readonly Rect Screen = new(0, 0, ScreenSize.Width, ScreenSize.Height);

    /// <summary>Its list and the lists around that.</summary>
    public IEnumerable<ScrollRect> Lists
    {
        get
        {
            for (var list = List; list != null; list = list.Transform.Parent!.Object.GetComponentInParent<ScrollRect>())
                yield return list;
        }
    }

    public Rect Visible => Area.Intersect(Clip);

    /// <summary>All that can be seen of an object, from back to front. What a shade over the whole screen covers is left out.</summary>
    public static List<Shown> Below(SceneObject subject)
    {
        var camera = subject.GetComponentInParent<Canvas>()?.Camera ?? GameLoop.Current.Stage.WorldCamera!;
        var origin = camera.WorldToScreen(Vector3.Zero);
        var worldToScreen = Matrix3x2.CreateScale(camera.WorldToScreen(Vector3.One) - origin) * Matrix3x2.CreateTranslation(origin);
        var all = new List<Shown>();
        Add(subject.Transform, Screen, null);
        return all;

        void Add(Transform at, Rect clip, ScrollRect? list)
        {
            if (!at.Object.ActiveInHierarchy || at.Tint.Color.A < .1f)
                return;
            var toScreen = at.World * worldToScreen;
            if (IsShade(at, toScreen))
                all.Clear();
            if (at.Object.GetComponent<Graphic>() is { Enabled: true, Color.A: > .1f } graphic and (Text or Image))
            {
                var area = (graphic is Text text ? Lines(text).Aggregate(Union) : graphic.LocalBounds).Around(toScreen);
                if (area.Overlaps(clip) || list == null && area.Width > 0)
                    all.Add(new(graphic, area, clip, list, toScreen));
            }
            if (at.Object.GetComponent<Mask>() is { Enabled: true } && at is RectTransform rect)
                clip = clip.Intersect(rect.Rect.Around(toScreen));
            for (int i = 0; i < at.ChildCount; i++)
                Add(at.GetChild(i), clip, at.Object.GetComponent<ScrollRect>() ?? list);
        }
    }

    /// <summary>The lines of a text on the screen, as far as they can be seen.</summary>
    public IEnumerable<Rect> VisibleLines => Lines((Text)Graphic).Select(line => line.Around(ToScreen).Intersect(Clip));

    private static bool IsShade(Transform at, Matrix3x2 toScreen) =>
        at is RectTransform rect
        && (at.Object.GetComponent<Image>() is { TakesTouches: true } || at.Object.GetComponent<Button>() != null)
        && rect.Rect.Around(toScreen).Intersect(Screen) is { Width: > ScreenSize.Width - 1, Height: > ScreenSize.Height - 1 };

    /// <summary>From the base line to the top of the capitals.</summary>
    private static IEnumerable<Rect> Lines(Text text) =>
        Enumerable.Range(0, text.LineCount).Select(text.GetLine).Select(line => line with { Height = line.Height * .75f });

    private static Rect Union(Rect a, Rect b) => Rect.FromCorners(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max));
}
