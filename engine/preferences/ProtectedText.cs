using System.Security.Cryptography;
using System.Text;

namespace GameEngine;

/// <summary>An encrypted and authenticated text file in the user's folder. The key is created at the first write.</summary>
public sealed class ProtectedText(string userFolder, string name)
{
    private const int KeySize = 32,
        NonceSize = 12,
        TagSize = 16;
    private readonly string _keyFile = Path.Combine(userFolder, "protected.key");
    private readonly string _file = Path.Combine(userFolder, name + ".protected");
    private readonly byte[] _name = Encoding.UTF8.GetBytes(name);

    /// <summary>Returns an empty string when the file is missing, damaged or was written with another key.</summary>
    public string Read()
    {
        if (!File.Exists(_file))
            return "";
        try
        {
            var stored = SafeFile.Read(_file).AsSpan();
            using var cipher = new AesGcm(SafeFile.Read(_keyFile), TagSize);
            byte[] text = new byte[stored.Length - NonceSize - TagSize];
            cipher.Decrypt(stored[..NonceSize], stored[(NonceSize + TagSize)..], stored[NonceSize..(NonceSize + TagSize)], text, _name);
            return Encoding.UTF8.GetString(text);
        }
        catch (Exception error)
            when (error is CryptographicException or IOException or UnauthorizedAccessException or OverflowException or ArgumentException)
        {
            EngineLog.Error($"The protected text \"{name}\" cannot be read: {error.Message}");
            return "";
        }
    }

    /// <summary>Replaces the whole text. Throws when the file cannot be written.</summary>
    public void Write(string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text);
        byte[] stored = new byte[NonceSize + TagSize + plain.Length];
        var nonce = stored.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using (var cipher = new AesGcm(GetKey(), TagSize))
            cipher.Encrypt(nonce, plain, stored.AsSpan(NonceSize + TagSize), stored.AsSpan(NonceSize, TagSize), _name);
        SafeFile.Write(_file, stored);
    }

    private byte[] GetKey()
    {
        if (File.Exists(_keyFile) && SafeFile.Read(_keyFile) is { Length: KeySize } key)
            return key;
        key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(_keyFile, key);
        return key;
    }
}
