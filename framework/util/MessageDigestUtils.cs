/*
 * Computes MD5, SHA-256 and SHA-512 digests in one call each. The text forms encode the result of
 * their "b" counterparts, so they have two digits per byte: 32, 64 and 128. The alias is needed
 * because the methods MD5 and SHA256 hide the library's classes of the same names inside this
 * class.
 */
using Cryptography = System.Security.Cryptography;

namespace Ostrel.Core.Utils;

/// <summary>Digests as lower-case hexadecimal text, or as raw bytes with the suffix "b". Streams are read to their end.</summary>
public static class MessageDigestUtils
{
    public static string MD5(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(MD5b(data));

    public static string MD5(Stream data) => Convert.ToHexStringLower(MD5b(data));

    public static byte[] MD5b(ReadOnlySpan<byte> data) => Cryptography.MD5.HashData(data);

    /// <summary>
    /// Hashing starts at the stream's current position, not at its beginning.
    /// </summary>
    public static byte[] MD5b(Stream data) => Cryptography.MD5.HashData(data);

    public static string SHA256(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256b(data));

    public static byte[] SHA256b(ReadOnlySpan<byte> data) => Cryptography.SHA256.HashData(data);

    public static string SHA512(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA512b(data));

    public static byte[] SHA512b(ReadOnlySpan<byte> data) => Cryptography.SHA512.HashData(data);

    public static string FileMD5(string filePath) => Convert.ToHexStringLower(FileMD5b(filePath));

    public static byte[] FileMD5b(string filePath)
    {
        // The file is hashed as a stream, so a large one is not loaded whole, and it is closed
        // even if reading fails.
        using var file = File.OpenRead(filePath);
        return MD5b(file);
    }
}
