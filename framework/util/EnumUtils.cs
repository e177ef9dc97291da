namespace Ostrel.Core.Utils;

public static class EnumUtils
{
    /// <summary>Returns the index of this value among the enum's members in ascending order, or -1.</summary>
    public static int EnumIndex(Type type, int value)
    {
        var members = Enum.GetValues(type);
        return Array.IndexOf(members, Enum.ToObject(type, value));
    }

    public static int EnumIndex<T>(int value)
        where T : struct, Enum => EnumIndex(typeof(T), value);

    /// <summary>Parses an exact member name. Unlike <see cref="Enum.Parse(Type, string)"/> it refuses numbers and lists.</summary>
    public static object FromString(Type type, string str) =>
        Enum.IsDefined(type, str)
            ? Enum.Parse(type, str)
            : throw new InvalidOperationException($"No enum value defined in type: {type.Name}, {str}");

    public static T FromString<T>(string str)
        where T : struct, Enum => (T)FromString(typeof(T), str);
}
