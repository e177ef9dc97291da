using System.Globalization;
using GameEngine;

namespace ContentBuild.Templates;

/// <summary>What may stand in the attributes of objects: docs/templates.md, effects.md and motions.md as a table.</summary>
internal static class AttributeRules
{
    private sealed record Rule(string Expected, Func<string, bool> Holds);

    private static readonly Rule Any = new("", _ => true);
    private static readonly Rule Flag = OneOf("true", "false");
    private static readonly Rule Number = Numbers(1, 1);
    private static readonly Rule Pair = Numbers(2, 2);
    private static readonly Rule OneOrTwo = Numbers(1, 2);
    private static readonly Rule Sides = new("one, two or four numbers", text => Count(text) is 1 or 2 or 4);
    private static readonly Rule Course = Numbers(1, int.MaxValue);
    private static readonly Rule Colour = new("a colour like #rrggbb or #aarrggbb", text => Color.TryParse(text, out _));
    private static readonly Rule Colours = new("colours like #rrggbb or #aarrggbb", text => Words(text).All(word => Color.TryParse(word, out _)));
    private static readonly Rule Side = new("a side or corner such as left, top-right or center", text =>
        text.Split('-').All(word => word is "left" or "right" or "top" or "bottom" or "center" or "middle"));

    private static readonly Dictionary<string, Rule> Objects = new()
    {
        ["name"] = Any, ["preview"] = Any, ["active"] = Flag, ["touch"] = Flag, ["free"] = Flag, ["grow"] = Number,
        ["anchor"] = new("center, fill, or one of the other anchors", text => Anchors.TryFind(text, out _)),
        ["pos"] = Pair, ["size"] = Pair, ["pivot"] = Pair, ["margin"] = Sides, ["alpha"] = Number, ["scale"] = OneOrTwo, ["rotate"] = Number,
        ["sprite"] = Any, ["color"] = Colour, ["keep"] = Flag, ["whole"] = Flag, ["grey"] = Flag, ["slice"] = Number, ["hitAlpha"] = Number,
        ["filled"] = new("\"right\" or \"up\" and a number", text => Words(text) is ["right" or "up", var share] && Count(share) == 1),
    };

    private static readonly Dictionary<string, Rule> Thing = new() { ["layer"] = Any, ["order"] = Number, ["front"] = Number, ["shift"] = Pair };

    private static readonly Dictionary<string, Rule> Line = new()
    {
        ["gap"] = OneOrTwo, ["pad"] = Sides, ["align"] = Side, ["stretch"] = Flag, ["cell"] = Pair, ["columns"] = Number,
        ["fit"] = new("x, y or both", text => Words(text).All(word => word is "x" or "y")),
    };

    /// <summary>What else the kinds of objects have; a name that stands in both tables is read as here.</summary>
    private static readonly Dictionary<string, Dictionary<string, Rule>> Kinds = new()
    {
        ["Object"] = [],
        ["UIImage"] = [],
        ["UIText"] = new()
        {
            ["id"] = Any, ["text"] = Any, ["sample"] = Any, ["font"] = Number, ["least"] = Number, ["wrap"] = Flag, ["align"] = Side,
            ["outline"] = new("a colour or none", text => text is "none" or "" || Color.TryParse(text, out _)),
            ["style"] = OneOf("title", "heading", "body", "minor", "link", "button", "button-blue", "button-orange", "counter", "label", "number"),
        },
        ["UIButton"] = new() { ["interactable"] = Flag, ["selectedState"] = Any },
        ["UIToggle"] = new() { ["on"] = Flag, ["interactable"] = Flag },
        ["UISlider"] = new() { ["max"] = Number, ["value"] = Number, ["interactable"] = Flag },
        ["UIScrollRect"] = new() { ["direction"] = OneOf("vertical", "horizontal", "both") },
        ["UIInputField"] = new() { ["interactable"] = Flag, ["style"] = Any, ["text"] = Any, ["id"] = Any },
        ["Row"] = Line, ["Column"] = Line, ["Grid"] = Line,
        ["SpriteRenderer"] = Thing,
        ["Figure"] = new(Thing) { ["figure"] = Any, ["clips"] = Any },
        ["Trail"] = new(Thing) { ["time"] = Number, ["width"] = Course, ["color"] = Colours },
        ["Particles"] = new(Thing)
        {
            ["rate"] = Number, ["time"] = Number, ["loop"] = Flag, ["stay"] = Flag, ["max"] = Number, ["vary"] = Number, ["gravity"] = Number,
            ["life"] = OneOrTwo, ["speed"] = Course, ["size"] = Course, ["turn"] = Course, ["color"] = Colours, ["aim"] = OneOrTwo,
            ["burst"] = new("numbers, or \"seconds:number\"", text => Words(text).All(word => Count(word.Replace(':', ' ')) is 1 or 2)),
            ["shape"] = new("point, or disc, ring or box with one or two numbers", text =>
                text == "point" || Words(text) is ["disc" or "ring" or "box", .. var size] && Count(string.Join(' ', size)) is 1 or 2),
        },
        ["Camera"] = new() { ["size"] = Number },
        ["Canvas"] = new(Thing) { ["camera"] = Any },
    };

    private static readonly Dictionary<string, Rule> Key = new()
    {
        ["at"] = Number, ["move"] = Pair, ["turn"] = Number, ["scale"] = OneOrTwo, ["alpha"] = Number, ["color"] = Colour, ["bright"] = Number,
        ["ease"] = OneOf("soft", "out", "in", "over", "line", "hold"), ["call"] = Any, ["show"] = Any, ["hide"] = Any, ["part"] = Any,
    };

    private static readonly Rule Turn = Numbers(1, 5);

    private static readonly Dictionary<string, Dictionary<string, Rule>> Parts = new()
    {
        ["Motion"] = new() { ["name"] = Any, ["loop"] = Flag, ["scatter"] = Number, ["unscale"] = Flag },
        ["Key"] = Key,
        ["Clip"] = new() { ["name"] = Any, ["loop"] = Flag },
        ["Pose"] = new()
        {
            ["at"] = Number, ["ease"] = Key["ease"], ["all"] = Turn, ["body"] = Turn, ["head"] = Turn, ["cape"] = Turn,
            ["arm-l"] = Turn, ["arm-r"] = Turn, ["leg-l"] = Turn, ["leg-r"] = Turn,
        },
        ["Material"] = new()
        {
            ["saturation"] = Number, ["brightness"] = Number, ["contrast"] = Number, ["color"] = Colour, ["sprite"] = Any,
        },
        ["PolygonCollider"] = new()
        {
            ["points"] = new("three or more pairs of numbers", text => Count(text) is >= 6 and var count && count % 2 == 0), ["enabled"] = Flag,
        },
        ["BoxCollider"] = new() { ["size"] = Pair, ["enabled"] = Flag },
        ["CanvasGroup"] = new() { ["alpha"] = Number, ["enabled"] = Flag },
    };

    /// <summary>What is wrong with an attribute, or null. Components of the game itself may have any.</summary>
    public static string? Complaint(string tag, bool isObject, string attribute, string value)
    {
        Rule? rule = null;
        if (isObject && Kinds.TryGetValue(tag, out var kind))
        {
            if (!kind.TryGetValue(attribute, out rule) && !Objects.TryGetValue(attribute, out rule))
                return $"<{tag}> has no attribute {attribute}";
        }
        else if (Parts.TryGetValue(tag, out var part) && !part.TryGetValue(attribute, out rule))
            return $"<{tag}> has no attribute {attribute}";
        return rule == null || rule.Holds(value) ? null : $"{attribute}=\"{value}\": expected {rule.Expected}";
    }

    private static Rule OneOf(params string[] words) => new(string.Join(", ", words), words.Contains);

    private static Rule Numbers(int least, int most) =>
        new(least == most ? $"{(least == 1 ? "a number" : "two numbers")}" : most == int.MaxValue ? "numbers" : $"{least} to {most} numbers",
            text => Count(text) is var count && count >= least && count <= most);

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>How many numbers stand there; -1 if something else does, too.</summary>
    private static int Count(string text)
    {
        var words = Words(text);
        return words.All(word => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _)) ? words.Length : -1;
    }
}
