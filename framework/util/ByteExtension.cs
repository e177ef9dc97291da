/*
 * Turns bytes into hexadecimal text, two upper-case digits each unless a format is given, or
 * decodes them as UTF-8.
 */
using System.Text;

namespace Ostrel.Core.Extensions;

public static class ByteExtension
{
    public static string ToHex(this byte b) => b.ToString("X2");

    public static string ToHex(this byte[] bytes) => Convert.ToHexString(bytes);

    public static string ToHex(this byte[] bytes, int offset, int count) => Convert.ToHexString(bytes, offset, count);

    /// <summary>
    /// The format applies to each byte separately: 0A FF gives "0aff" with "x2", but "AFF" with
    /// "X", which drops the leading zero.
    /// </summary>
    public static string ToHex(this byte[] bytes, string format) => string.Concat(bytes.Select(b => b.ToString(format)));

    public static string ToStr(this byte[] bytes) => Encoding.UTF8.GetString(bytes);

    /// <summary>
    /// Bytes that are not valid UTF-8, such as a character cut by the range, decode to replacement
    /// characters.
    /// </summary>
    public static string ToStr(this byte[] bytes, int index, int count) => Encoding.UTF8.GetString(bytes, index, count);

    public static string Utf8ToStr(this byte[] bytes) => Encoding.UTF8.GetString(bytes);

    public static string Utf8ToStr(this byte[] bytes, int index, int count) => Encoding.UTF8.GetString(bytes, index, count);
}
