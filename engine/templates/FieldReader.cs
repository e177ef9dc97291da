/*
 * Parses attribute text by the type of the field that receives it. Read tries the exact type in a
 * table first, then arrays, enums, and finally paths to objects or components below the root.
 * Arrays call Read again for each word, so their elements follow the same rules. Bad text mostly
 * ends in a FormatException, which TemplateReader catches and reports with the place in the
 * template.
 */
using System.Globalization;
using System.Numerics;

namespace GameEngine;

/// <summary>Turns the text of a template's attribute into the value of a field.</summary>
internal static class FieldReader
{
    /// <summary>
    /// Keeps "0.5" readable on systems whose decimal separator is a comma.
    /// </summary>
    private static readonly CultureInfo _plain = CultureInfo.InvariantCulture;

    /// <summary>
    /// Keys match exactly, without regard to base types. A single number serves both axes of a
    /// Vector2, so "2" gives (2, 2), while a Vector3 given as "1 2" gets 0 for z. Vector2[] takes
    /// its numbers in pairs: "1 2 3 4" gives (1, 2) and (3, 4).
    /// </summary>
    private static readonly Dictionary<Type, Func<string, object?>> _readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text == "true" || (text == "false" ? false : throw new FormatException("true or false is expected")),
        [typeof(int)] = text => int.Parse(text, _plain),
        [typeof(long)] = text => long.Parse(text, _plain),
        [typeof(float)] = text => float.Parse(text, _plain),
        [typeof(Vector2)] = text =>
            Numbers(text) is { Length: 1 or 2 } n ? new Vector2(n[0], n[^1]) : throw new FormatException("one or two numbers are expected"),
        [typeof(Vector3)] = text =>
            Numbers(text) is { Length: 2 or 3 } n
                ? new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 0)
                : throw new FormatException("two or three numbers are expected"),
        [typeof(Edges)] = text =>
            Numbers(text) switch
            {
                { Length: 1 } n => new Edges(n[0]),
                { Length: 2 } n => new Edges(n[0], n[1], n[0], n[1]),
                { Length: 4 } n => new Edges(n[0], n[1], n[2], n[3]),
                _ => throw new FormatException("one, two or four numbers are expected"),
            },
        [typeof(float[])] = Numbers,
        [typeof(Vector2[])] = text => Numbers(text).Chunk(2).Select(pair => new Vector2(pair[0], pair[1])).ToArray(),
        [typeof(Color)] = ReadColor,
        [typeof(Sprite)] = text => GameLoop.Current.Assets.Sprite(text),
        [typeof(Material)] = text => GameLoop.Current.Assets.Material(text),
    };

    /// <summary>
    /// References to objects and components are paths from the template's root, so call this after the whole tree is built.
    /// </summary>
    public static object? Read(Type type, string text, SceneObject root)
    {
        // A float? field is read as float; reflection accepts the boxed number for the nullable
        // field.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // This must precede the array branch, which would read each word of a Vector2[] as a point
        // of its own.
        if (_readers.TryGetValue(type, out var read))
            return read(text);
        if (type.IsArray)
            return ReadArray(type, Words(text), root);
        // An unknown name throws an ArgumentException instead of a FormatException, which is why
        // TemplateReader.Set catches that too.
        if (type.IsEnum)
            return Enum.Parse(type, text.Replace("-", ""), ignoreCase: true); // "top-left" is TopLeft
        if (type == typeof(SceneObject))
            return Find(root, text);
        if (type.IsAssignableTo(typeof(Component)))
            return Find(root, text).GetComponent(type) ?? throw new FormatException($"\"{text}\" has no {type.Name}");
        throw new FormatException($"templates cannot give a {type.Name}");
    }

    /// <summary>
    /// Splits at spaces before reading, so a path within an array cannot contain one. Empty text
    /// gives an empty array.
    /// </summary>
    private static Array ReadArray(Type type, string[] words, SceneObject root)
    {
        var values = Array.CreateInstanceFromArrayType(type, words.Length);
        for (int i = 0; i < words.Length; i++)
            values.SetValue(Read(type.GetElementType()!, words[i], root), i);
        return values;
    }

    /// <summary>
    /// Turns a missing object into an exception, so that a mistyped path is reported instead of
    /// leaving a silent null.
    /// </summary>
    private static SceneObject Find(SceneObject root, string path) =>
        root.Find(path) ?? throw new FormatException($"there is no object \"{path}\"");

    private static object ReadColor(string text) =>
        Color.TryParse(text, out var color) ? color : throw new FormatException("a colour like #rrggbb or #aarrggbb is expected");

    private static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Empty text gives no numbers, which the length checks of the vector and edge readers then
    /// reject.
    /// </summary>
    private static float[] Numbers(string text) => Array.ConvertAll(Words(text), word => float.Parse(word, _plain));
}
