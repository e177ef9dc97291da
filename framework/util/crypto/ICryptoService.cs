namespace Ostrel.Core.Crypto;

/// <summary>A reversible transform that keeps the data's length. Only the first <c>keyLength</c> bytes of a key are used.</summary>
public interface ICryptoService
{
    void Encrypt(byte[] input, byte[] output, byte[] key, int keyLength);
    void Decrypt(byte[] input, byte[] output, byte[] key, int keyLength);
    void Encrypt(Stream input, Stream output, byte[] key, int keyLength);
    void Decrypt(Stream input, Stream output, byte[] key, int keyLength);
}
