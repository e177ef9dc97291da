using System.Globalization;
using GameEngine;

namespace ContentBuild.Templates;

/// <summary>
/// The allowed attributes of template elements and their values, as described in docs/templates.md, effects.md and motions.md.
/// </summary>
internal static class AttributeRules
{
    private sealed record Rule(string Expected, Func<string, bool> Holds);

    private static readonly Rule _any = new("", _ => true);
    private static readonly Rule _flag = OneOf("true", "false");
    private static readonly Rule _number = Numbers(1, 1);
    private static readonly Rule _pair = Numbers(2, 2);
    private static readonly Rule _oneOrTwo = Numbers(1, 2);
    private static readonly Rule _sides = new("one, two or four numbers", text => Count(text) is 1 or 2 or 4);
    private static readonly Rule _numbers = Numbers(1, int.MaxValue);
    private static readonly Rule _colour = new("a colour like #rrggbb or #aarrggbb", text => Color.TryParse(text, out _));
    private static readonly Rule _colours = new(
        "colours like #rrggbb or #aarrggbb",
        text => Words(text).All(word => Color.TryParse(word, out _))
    );
    private static readonly Rule _side = new(
        "a side or corner such as left, top-right or center",
        text => text.Split('-').All(word => word is "left" or "right" or "top" or "bottom" or "center" or "middle")
    );

    private static readonly Rule _style = new("a style of text-styles.csv", TextStyle.Exists);

    private static readonly Dictionary<string, Rule> _objects = new()
    {
        ["name"] = _any,
        ["preview"] = _any,
        ["active"] = _flag,
        ["touch"] = _flag,
        ["free"] = _flag,
        ["grow"] = _number,
        ["anchor"] = new("center, fill, or one of the other anchors", text => Anchors.TryFind(text, out _)),
        ["pos"] = _pair,
        ["size"] = _pair,
        ["pivot"] = _pair,
        ["margin"] = _sides,
        ["alpha"] = _number,
        ["scale"] = _oneOrTwo,
        ["rotate"] = _number,
        ["sprite"] = _any,
        ["color"] = _colour,
        ["keep"] = _flag,
        ["whole"] = _flag,
        ["grey"] = _flag,
        ["greyLevel"] = _number,
        ["slice"] = _number,
        ["hitAlpha"] = _number,
        ["filled"] = new("\"right\" or \"up\" and a number", text => Words(text) is ["right" or "up", var share] && Count(share) == 1),
    };

    private static readonly Dictionary<string, Rule> _thing = new()
    {
        ["layer"] = _any,
        ["order"] = _number,
        ["front"] = _number,
        ["shift"] = _pair,
    };

    private static readonly Dictionary<string, Rule> _line = new()
    {
        ["gap"] = _oneOrTwo,
        ["pad"] = _sides,
        ["align"] = _side,
        ["stretch"] = _flag,
        ["cell"] = _pair,
        ["columns"] = _number,
        ["fit"] = new("x, y or both", text => Words(text).All(word => word is "x" or "y")),
    };

    /// <summary>The further attributes of each kind of object; they override the common ones of the same name.</summary>
    private static readonly Dictionary<string, Dictionary<string, Rule>> _kinds = new()
    {
        ["Object"] = [],
        ["UIImage"] = [],
        ["UIText"] = new()
        {
            ["id"] = _any,
            ["text"] = _any,
            ["sample"] = _any,
            ["font"] = _number,
            ["least"] = _number,
            ["lineHeight"] = _number,
            ["wrap"] = _flag,
            ["align"] = _side,
            ["outline"] = new("a colour or none", text => text is "none" or "" || Color.TryParse(text, out _)),
            ["style"] = _style,
        },
        ["UIButton"] = new() { ["interactable"] = _flag, ["selectedState"] = _any },
        ["UIToggle"] = new() { ["on"] = _flag, ["interactable"] = _flag },
        ["UISlider"] = new()
        {
            ["max"] = _number,
            ["value"] = _number,
            ["interactable"] = _flag,
        },
        ["UIScrollRect"] = new() { ["direction"] = OneOf("vertical", "horizontal", "both"), ["area"] = OneOf("true", "false") },
        ["UIInputField"] = new()
        {
            ["interactable"] = _flag,
            ["style"] = _style,
            ["text"] = _any,
            ["id"] = _any,
        },
        ["Row"] = _line,
        ["Column"] = _line,
        ["Grid"] = _line,
        ["SpriteRenderer"] = new(_thing) { ["shadow"] = _any, ["billow"] = _number },
        ["Figure"] = new(_thing) { ["figure"] = _any, ["clips"] = _any },
        ["Trail"] = new(_thing)
        {
            ["time"] = _number,
            ["width"] = _numbers,
            ["color"] = _colours,
        },
        ["Particles"] = new(_thing)
        {
            ["rate"] = _number,
            ["time"] = _number,
            ["loop"] = _flag,
            ["stay"] = _flag,
            ["max"] = _number,
            ["vary"] = _number,
            ["gravity"] = _number,
            ["life"] = _oneOrTwo,
            ["speed"] = _numbers,
            ["size"] = _numbers,
            ["turn"] = _numbers,
            ["color"] = _colours,
            ["aim"] = _oneOrTwo,
            ["burst"] = new("numbers, or \"seconds:number\"", text => Words(text).All(word => Count(word.Replace(':', ' ')) is 1 or 2)),
            ["shape"] = new(
                "point, or disc, ring or box with one or two numbers",
                text =>
                    text == "point" || Words(text) is ["disc" or "ring" or "box", .. var size] && Count(string.Join(' ', size)) is 1 or 2
            ),
        },
        ["Camera"] = new() { ["size"] = _number },
        ["Canvas"] = new(_thing) { ["camera"] = _any },
    };

    private static readonly Dictionary<string, Rule> _key = new()
    {
        ["at"] = _number,
        ["move"] = _pair,
        ["turn"] = _number,
        ["scale"] = _oneOrTwo,
        ["alpha"] = _number,
        ["color"] = _colour,
        ["bright"] = _number,
        ["ease"] = OneOf("soft", "out", "in", "over", "line", "hold"),
        ["call"] = _any,
        ["show"] = _any,
        ["hide"] = _any,
        ["part"] = _any,
    };

    private static readonly Rule _turn = Numbers(1, 5);

    private static readonly Dictionary<string, Dictionary<string, Rule>> _parts = new()
    {
        ["Motion"] = new()
        {
            ["name"] = _any,
            ["loop"] = _flag,
            ["scatter"] = _number,
            ["unscale"] = _flag,
        },
        ["Key"] = _key,
        ["Clip"] = new() { ["name"] = _any, ["loop"] = _flag },
        ["Pose"] = new()
        {
            ["at"] = _number,
            ["ease"] = _key["ease"],
            ["all"] = _turn,
            ["body"] = _turn,
            ["head"] = _turn,
            ["cape"] = _turn,
            ["arm-l"] = _turn,
            ["arm-r"] = _turn,
            ["leg-l"] = _turn,
            ["leg-r"] = _turn,
        },
        ["Material"] = new()
        {
            ["saturation"] = _number,
            ["brightness"] = _number,
            ["contrast"] = _number,
            ["color"] = _colour,
            ["sprite"] = _any,
        },
        ["PolygonCollider"] = new()
        {
            ["points"] = new("three or more pairs of numbers", text => Count(text) is >= 6 and var count && count % 2 == 0),
            ["enabled"] = _flag,
        },
        ["BoxCollider"] = new() { ["size"] = _pair, ["enabled"] = _flag },
        ["CanvasGroup"] = new() { ["alpha"] = _number, ["enabled"] = _flag },
    };

    /// <summary>Returns the error in an attribute, or null. The attributes of the game's own components are not checked.</summary>
    public static string? FindError(string tag, bool isObject, string attribute, string value)
    {
        Rule? rule = null;
        if (isObject && _kinds.TryGetValue(tag, out var kind))
        {
            if (!kind.TryGetValue(attribute, out rule) && !_objects.TryGetValue(attribute, out rule))
                return $"<{tag}> has no attribute {attribute}";
        }
        else if (_parts.TryGetValue(tag, out var part) && !part.TryGetValue(attribute, out rule))
            return $"<{tag}> has no attribute {attribute}";
        return rule == null || rule.Holds(value) ? null : $"{attribute}=\"{value}\": expected {rule.Expected}";
    }

    private static Rule OneOf(params string[] words) => new(string.Join(", ", words), words.Contains);

    private static Rule Numbers(int least, int most) =>
        new(
            least == most ? $"{(least == 1 ? "a number" : "two numbers")}"
                : most == int.MaxValue ? "numbers"
                : $"{least} to {most} numbers",
            text => Count(text) is var count && count >= least && count <= most
        );

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The count of numbers in the text; -1 if any word is not a number.</summary>
    private static int Count(string text)
    {
        string[] words = Words(text);
        return words.All(word => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _)) ? words.Length : -1;
    }
}
