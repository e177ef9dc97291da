/*
 * Turns a parsed template into a tree of objects in two phases. Build first creates every object,
 * places it and attaches its components, noting each component with its node in _filled. Once the
 * tree is complete, Read goes through that list and SetFields parses the attributes, since a path
 * may lead to an object that comes later in the template. Errors go to the report callback and
 * reading continues with a default or without the faulty part.
 */
using System.Numerics;
using System.Reflection;

namespace GameEngine;

/// <summary>Builds the prototype object of a template, from which all instances are copied.</summary>
internal sealed class TemplateReader
{
    /// <summary>Attributes of the object itself, and those that only the preview reads.</summary>
    private static readonly HashSet<string> _ofTheObject =
    [
        "name",
        "anchor",
        "pos",
        "size",
        "margin",
        "pivot",
        "scale",
        "rotate",
        "alpha",
        "active",
        "preview",
        "sample",
    ];

    /// <summary>
    /// On a widget that is not itself a renderer or canvas, either of these attributes calls for an
    /// added image.
    /// </summary>
    private static readonly string[] _ofAnImage = ["sprite", "color"];

    /// <summary>
    /// Components in order of creation, each with the node whose attributes it will receive. One
    /// node may appear several times, for instance for a widget and its image.
    /// </summary>
    private readonly List<(TemplateNode Node, Component Component)> _filled = [];
    private readonly Action<string> _report;
    /// <summary>
    /// Still null while Build runs, so nothing before SetFields may resolve a path.
    /// </summary>
    private SceneObject _root = null!;

    private TemplateReader(Action<string> report) => _report = report;

    /// <param name="report">Receives errors such as unknown components and invalid values; the object is still built.</param>
    public static SceneObject Read(TemplateNode node, Action<string> report)
    {
        var reader = new TemplateReader(report);
        reader._root = reader.Build(node, IsRect(node));
        foreach (var (source, component) in reader._filled)
            reader.SetFields(source, component);
        return reader._root;
    }

    /// <summary>A root with an anchor, a size or a UI tag is a UI rectangle; any other is a board object.</summary>
    private static bool IsRect(TemplateNode root) =>
        root["anchor"] is not null
        || root["size"] is not null && !HasOwnSizeField(root.Tag)
        || root.Tag.StartsWith("UI", StringComparison.Ordinal);

    /// <summary>
    /// Children inherit rect, so everything below a UI rectangle is one as well. A "Canvas" below
    /// board objects starts a UI tree of its own.
    /// </summary>
    private SceneObject Build(TemplateNode node, bool rect)
    {
        // Must be computed before rect changes on the next line. A canvas inside another UI tree
        // gives false and so is not scaled down a second time.
        bool firstCanvas = node.Tag == "Canvas" && !rect;
        rect |= firstCanvas;
        var made = new SceneObject(node.Name ?? node.Tag, rect ? new RectTransform() : new Transform());
        made.SetActiveFlag(node["active"] != "false");
        Place(node, made.Transform, firstCanvas);
        AddMain(node, made);
        foreach (var component in node.Components)
            Add(component.Tag, component, made);
        // Comes after the listed components, so that an explicit CanvasGroup is found and kept.
        // The added group gets a made-up node that holds nothing but alpha, with the file and line
        // for error messages.
        if (node["alpha"] is { } alpha && made.GetComponent<CanvasGroup>() is null)
            AddFilled(new("CanvasGroup", node.File, node.Line, [new("alpha", alpha)], [], []), typeof(CanvasGroup), made);
        // The layout item is filled from the object's own node, because these attributes are
        // written on the object.
        if ((node["grow"] ?? node["free"]) is not null)
            AddFilled(node, typeof(LayoutItem), made);
        foreach (var child in node.Children)
            made.Transform.Adopt(Build(child, rect).Transform);
        return made;
    }

    /// <summary>
    /// Sets the transform directly instead of through _filled, which works because the values read
    /// here are numbers and never paths.
    /// </summary>
    private void Place(TemplateNode node, Transform transform, bool firstCanvas)
    {
        var pos = Value<Vector2>(node, "pos");
        var scale = Value(node, "scale", Vector2.One);
        // The first canvas is shrunk from UI units to world units: at 100 units per world unit, a
        // scale of 1 would become .01.
        transform.LocalScale = new Vector3(scale, 1) * (firstCanvas ? 1 / ScreenSize.UnitsPerWorldUnit : 1);
        transform.LocalRotation = Value<float>(node, "rotate");
        // Board objects take only position, scale and rotation; anchor, pivot, margin and size are
        // not read for them.
        if (transform is not RectTransform rect)
        {
            transform.LocalPosition = new(pos, 0);
            return;
        }
        string name = node["anchor"] ?? "center";
        // After an unknown name the points are zero, so the object is placed as if at
        // "bottom-left".
        if (!Anchors.TryFind(name, out var anchor))
            _report($"{node.Place}: there is no anchor \"{name}\"");
        (rect.AnchorMin, rect.AnchorMax) = anchor;
        // The pivot defaults to the middle of the anchor, so "top-right" hangs by its own corner
        // (1, 1) and "fill-top" by (.5, 1).
        rect.Pivot = Value(node, "pivot", (anchor.Min + anchor.Max) / 2);
        var margin = Value<Edges>(node, "margin");
        // When "size" belongs to the component, as for particles, it must not also set the
        // rectangle, which then stays at 100 by 100.
        var size = HasOwnSizeField(node.Tag) ? new Vector2(100) : Value(node, "size", new Vector2(100));
        // An axis stretches when its anchor points differ; there the template's size is ignored,
        // while on a fixed axis the margins are.
        bool fillsX = anchor.Min.X != anchor.Max.X,
            fillsY = anchor.Min.Y != anchor.Max.Y;
        // On a stretched axis the margins give the size, and the position keeps the pivot between them.
        rect.SizeDelta = new(fillsX ? -margin.Horizontal : size.X, fillsY ? -margin.Vertical : size.Y);
        // With "fill", a left margin of 10, a right one of 30 and a pivot of .5, the width is the
        // parent's less 40 and the offset is 10 * .5 - 30 * .5 = -10, which puts the left edge 10
        // from the parent's.
        rect.AnchoredPosition =
            pos
            + new Vector2(
                fillsX ? margin.Left * (1 - rect.Pivot.X) - margin.Right * rect.Pivot.X : 0,
                fillsY ? margin.Bottom * (1 - rect.Pivot.Y) - margin.Top * rect.Pivot.Y : 0
            );
    }

    /// <summary>Whether the component has a "size" attribute of its own, as particles do.</summary>
    private static bool HasOwnSizeField(string tag) =>
        ComponentRegistry.Find(tag) is { } type && Array.Exists(ComponentType.Of(type).Fields, static field => field.Attribute == "size");

    /// <summary>
    /// Adds the component that the tag names. "Object" names none and gets an image only for a
    /// sprite.
    /// </summary>
    private void AddMain(TemplateNode node, SceneObject made)
    {
        if (node.Tag == "Object")
        {
            if (node["sprite"] is not null)
                Add("UIImage", node, made);
            return;
        }
        // A widget with a sprite or colour gets an image, added before the widget so that it is drawn first.
        if (
            ComponentRegistry.Find(node.Tag) is { } type
            && !type.IsSubclassOf(typeof(Renderer))
            && type != typeof(Canvas)
            && _ofAnImage.Any(name => node[name] is not null)
        )
            Add("UIImage", node, made);
        // An unknown tag also arrives here, so that Add reports it.
        Add(node.Tag, node, made);
    }

    private void Add(string tag, TemplateNode node, SceneObject made)
    {
        if (ComponentRegistry.Find(tag) is { } type)
            AddFilled(node, type, made);
        else
            _report($"{node.Place}: there is no component \"{tag}\"");
    }

    /// <summary>
    /// Attaches at once, so that GetComponent in Build sees the component, but leaves its fields at
    /// their initial values until the second phase.
    /// </summary>
    private void AddFilled(TemplateNode node, Type type, SceneObject made)
    {
        var component = ComponentType.Of(type).Create();
        made.Attach(component);
        _filled.Add((node, component));
    }

    /// <summary>
    /// A "*" field gets a dictionary of what no other field of this type takes. On a named node the
    /// object's own attributes are left out too: of pos="1 2" and speed="3", only speed remains if
    /// no field claims it.
    /// </summary>
    private void SetFields(TemplateNode node, Component component)
    {
        var type = ComponentType.Of(component.GetType());
        bool isObject = node.Name is not null;
        foreach (var (attribute, field) in type.Fields)
            if (attribute == "*")
                field.SetValue(
                    component,
                    node.Attributes.Where(a =>
                            !Array.Exists(type.Fields, f => f.Attribute == a.Key) && !(isObject && _ofTheObject.Contains(a.Key))
                        )
                        .ToDictionary(a => a.Key, a => a.Value)
                );
            else if (node[attribute] is { } text)
                Set(node, component, field, attribute, text);
    }

    /// <summary>
    /// On an error the field keeps the value from the component's constructor. The filter covers
    /// unknown enum names and integers that are too large, besides bad formats.
    /// </summary>
    private void Set(TemplateNode node, Component component, FieldInfo field, string attribute, string text)
    {
        try
        {
            field.SetValue(component, FieldReader.Read(field.FieldType, text, _root));
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            _report($"{node.Place}: {attribute}=\"{text}\": {error.Message}");
        }
    }

    /// <summary>
    /// Gives the fallback both for a missing attribute and, after a report, for a malformed one. It
    /// is used for Vector2, float and Edges, whose readers signal bad text with a FormatException
    /// and ignore the root.
    /// </summary>
    private T Value<T>(TemplateNode node, string attribute, T other = default)
        where T : struct
    {
        if (node[attribute] is not { } text)
            return other;
        try
        {
            return (T)FieldReader.Read(typeof(T), text, _root)!;
        }
        catch (FormatException error)
        {
            _report($"{node.Place}: {attribute}=\"{text}\": {error.Message}");
            return other;
        }
    }
}
