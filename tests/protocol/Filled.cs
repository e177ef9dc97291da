/*
 * Builds messages of any type from their descriptors, for tests that need every kind of field in
 * use. Message walks the fields and asks Value for each content; Value calls Message again for
 * nested ones. All draw from one Random in the order of declaration, so a seed repeats its
 * message.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Tests.Protocol;

/// <summary>Messages with a value in every field, different from one field to the next.</summary>
internal static class Filled
{
    /// <summary>
    /// Ends the recursion of types that contain themselves: the outermost message has depth 0, and
    /// at depth 5 single message fields stay unset. Maps and lists are filled at every depth.
    /// </summary>
    private const int DeepestMessage = 5;

    public static T Message<T>(int seed = 1)
        where T : IMessage, new() => (T)Message(new T().Descriptor, new Random(seed), 0);

    public static IMessage Message(MessageDescriptor type, Random random, int depth = 0)
    {
        var message = type.Parser.ParseFrom([]);
        foreach (var field in type.Fields.InDeclarationOrder())
        {
            // Asked before IsRepeated, because a map field also counts as repeated. Its entry type
            // has the key as field 1 and the value as field 2.
            if (field.IsMap)
            {
                var map = (IDictionary)field.Accessor.GetValue(message);
                var entry = field.MessageType.Fields;
                map[Value(entry[1], random, depth)] = Value(entry[2], random, depth);
            }
            else if (field.IsRepeated)
            {
                var list = (IList)field.Accessor.GetValue(message);
                list.Add(Value(field, random, depth));
                list.Add(Value(field, random, depth));
            }
            else if (field.FieldType != FieldType.Message || depth < DeepestMessage)
            {
                field.Accessor.SetValue(message, Value(field, random, depth));
            }
        }
        return message;
    }

    /// <summary>
    /// Numbers avoid zero, which a plain proto3 field leaves off the wire, so that a lost field
    /// would show. Negative and very large ones need the longest varints, and "Ö" takes two bytes
    /// in UTF-8. A field type without a case throws with the field's name.
    /// </summary>
    private static object Value(FieldDescriptor field, Random random, int depth) =>
        field.FieldType switch
        {
            FieldType.Bool => true,
            FieldType.Int32 => -random.Next(1, int.MaxValue),
            FieldType.UInt32 => (uint)random.Next(1, int.MaxValue),
            FieldType.Int64 => -random.NextInt64(1, long.MaxValue),
            FieldType.UInt64 => ulong.MaxValue - (ulong)random.Next(),
            FieldType.Float => random.NextSingle() + 1,
            FieldType.String => $"Öl und Tee {random.Next()}",
            FieldType.Bytes => ByteString.CopyFrom((byte)random.Next(256), 0),
            FieldType.Enum => field.EnumType.Values[^1].Number,
            FieldType.Message => Message(field.MessageType, random, depth + 1),
            var other => throw new NotSupportedException($"{field.FullName}: {other}"),
        };
}
