/*
 * Lets callers use the common interface for data that is not encrypted; both directions copy, and
 * the key is ignored.
 */
namespace Ostrel.Core.Crypto;

/// <summary>Copies the data unchanged.</summary>
public sealed class PlainCryptoService : CryptoService
{
    /// <summary>
    /// The output may be longer than the input, but a shorter one makes CopyTo throw.
    /// </summary>
    public override void Encrypt(byte[] input, byte[] output, byte[] key, int keyLength) => input.CopyTo(output, 0);

    public override void Decrypt(byte[] input, byte[] output, byte[] key, int keyLength) => input.CopyTo(output, 0);

    public override void Encrypt(Stream input, Stream output, byte[] key, int keyLength) => input.CopyTo(output);

    public override void Decrypt(Stream input, Stream output, byte[] key, int keyLength) => input.CopyTo(output);
}
