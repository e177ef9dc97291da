using System.Numerics;
using System.Text;

namespace GameEngine;

/// <summary>Writes plain values, and each text only once: the table of texts is shared by all writers of one pack.</summary>
public sealed class PackWriter(Dictionary<string, int> texts) : BinaryWriter(new MemoryStream(), Encoding.UTF8)
{
    public byte[] ToArray() => ((MemoryStream)OutStream).ToArray();

    public void WriteCount(int value) => Write7BitEncodedInt(value);

    public void WriteText(string text)
    {
        if (!texts.TryGetValue(text, out int number))
            texts.Add(text, number = texts.Count);
        WriteCount(number);
    }

    public void Write(Vector2 value)
    {
        Write(value.X);
        Write(value.Y);
    }

    public void Write(Vector4 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    public void WriteArray<T>(IReadOnlyCollection<T> items, Action<T> write)
    {
        WriteCount(items.Count);
        foreach (var item in items)
            write(item);
    }
}
