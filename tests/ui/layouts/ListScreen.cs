using GameEngine;
using Ostrel.UI;
using Tests.Engine.Animations;
using Tests.Engine.Input;

namespace Tests.UI.Layouts;

/// <summary>A list in a viewport of 300 x 200.</summary>
public sealed class ListScreen : IDisposable
{
    private readonly TestScreen _screen = new();

    /// <param name="group">The XML of the layout group.</param>
    /// <param name="items">The XML of the item templates.</param>
    /// <param name="content">The anchor attributes of the content object.</param>
    public ListScreen(
        string group,
        string items,
        string direction = "vertical",
        string content = """anchor="fill-top" pivot="0.5 1" size="0 100" """
    )
    {
        UICustomSetting.Localization = null; // loads the widget assembly, which registers its components
        var list = Nodes.Make(
            $"""
            <UIScrollRect name="List" size="300 200" direction="{direction}">
              <Object name="Viewport" anchor="fill">
                <Mask/>
                <Object name="Content" {content}>{group}{items}</Object>
              </Object>
            </UIScrollRect>
            """,
            _screen.Game.World
        );
        list.Transform.SetParent(_screen.Canvas, keepWorld: false);
        Scroll = list.GetComponent<UIScrollRect>()!;
        Group = Scroll.Content!.GetComponent<LayoutGroup>()!;
    }

    public TestLoop Game => _screen.Game;
    public UIScrollRect Scroll { get; }
    public LayoutGroup Group { get; }

    /// <summary>Drags upwards by this distance in four frames and releases, so that the list keeps gliding.</summary>
    public void Flick(float way) => _screen.Drag(Scroll.Viewport!, new(0, way), frames: 4);

    /// <summary>The objects in the viewport, in hierarchy order, each with the offset of its left and top edge.</summary>
    public string Seen
    {
        get
        {
            var window = Scroll.Viewport!.Rect;
            var seen = new List<string>();
            for (int i = 0; i < Scroll.Content!.ChildCount; i++)
            {
                if (Scroll.Content!.GetChild(i) is not RectTransform { Object.Active: true } item)
                    continue;
                var place = Scroll.Content!.LocalPosition + item.LocalPosition;
                var rect = item.Rect with { X = item.Rect.X + place.X, Y = item.Rect.Y + place.Y };
                if (rect.Overlaps(window) && !item.Name.StartsWith('_')) // spacers show nothing
                    seen.Add(FormattableString.Invariant($"{item.Name} {rect.Left - window.Left:0.#} {window.Top - rect.Top:0.#}"));
            }
            return string.Join(", ", seen);
        }
    }

    public void Dispose() => _screen.Dispose();
}
