using System.Numerics;
using System.Text;

namespace GameEngine;

/// <summary>Reads what <see cref="PackWriter"/> wrote: plain values, and texts by their number in a shared table.</summary>
public sealed class PackReader(byte[] bytes, int start, string[] texts)
    : BinaryReader(new MemoryStream(bytes, start, bytes.Length - start), Encoding.UTF8)
{
    public int ReadCount() => Read7BitEncodedInt();

    public string ReadText() => texts[ReadCount()];

    public Vector2 ReadVector2() => new(ReadSingle(), ReadSingle());

    public Vector4 ReadVector4() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public T[] ReadArray<T>(Func<PackReader, T> read)
    {
        var items = new T[ReadCount()];
        for (int i = 0; i < items.Length; i++)
            items[i] = read(this);
        return items;
    }
}
