/*
 * Encodes strings as UTF-8 bytes and parses hexadecimal text into bytes.
 */
using System.Text;

namespace Ostrel.Core.Extensions;

public static class StringExtension
{
    public static IEnumerable<byte> ToBytes(this string str) => Encoding.UTF8.GetBytes(str);

    public static byte[] ToByteArray(this string str) => Encoding.UTF8.GetBytes(str);

    public static byte[] ToUtf8ByteArray(this string str) => Encoding.UTF8.GetBytes(str);

    /// <summary>
    /// Digits of either case are accepted: "0aFF" gives the bytes 10 and 255. A character that is
    /// no hexadecimal digit causes a FormatException.
    /// </summary>
    public static byte[] HexToBytes(this string hexString) =>
        hexString.Length % 2 == 0
            ? Convert.FromHexString(hexString)
            : throw new ArgumentException($"The binary key cannot have an odd number of digits: {hexString}");
}
