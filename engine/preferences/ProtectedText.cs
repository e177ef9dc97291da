using System.Security.Cryptography;
using System.Text;

namespace GameEngine;

/// <summary>
/// One text in the user's folder that nobody can read or change without the user's own key, which is made when the first such text is written.
/// </summary>
public sealed class ProtectedText(string userFolder, string name)
{
    private const int KeySize = 32,
        NonceSize = 12,
        TagSize = 16;
    private readonly string _keyFile = Path.Combine(userFolder, "protected.key");
    private readonly string _file = Path.Combine(userFolder, name + ".protected");
    private readonly byte[] _name = Encoding.UTF8.GetBytes(name);

    /// <summary>Empty when nothing was written, and when the file was damaged or belongs to another user.</summary>
    public string Read()
    {
        if (!File.Exists(_file))
            return "";
        try
        {
            var stored = File.ReadAllBytes(_file).AsSpan();
            using var cipher = new AesGcm(File.ReadAllBytes(_keyFile), TagSize);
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

    /// <summary>Replaces the whole text. Throws when it could not be written, for whoever relies on it must know.</summary>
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
        if (File.Exists(_keyFile) && File.ReadAllBytes(_keyFile) is { Length: KeySize } key)
            return key;
        key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(_keyFile, key);
        return key;
    }
}
