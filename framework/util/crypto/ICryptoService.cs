namespace Ostrel.Core.Crypto;

/// <summary>Turns bytes into as many other bytes and back. Only the first <c>keyLength</c> bytes of a key count.</summary>
public interface ICryptoService
{
    void Encrypt(byte[] input, byte[] output, byte[] key, int keyLength);
    void Decrypt(byte[] input, byte[] output, byte[] key, int keyLength);
    void Encrypt(Stream input, Stream output, byte[] key, int keyLength);
    void Decrypt(Stream input, Stream output, byte[] key, int keyLength);
}
