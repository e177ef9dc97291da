/*
 * Encryption and decryption are the same operation, because XOR with the same key byte twice gives
 * the original byte. All the public methods therefore end in the span version of Combine, directly
 * for arrays and block by block for streams. The key length must be at least 1 and at most the
 * length of the key array.
 */
namespace Ostrel.Core.Crypto;

/// <summary>XORs the data with a repeating key. This only obfuscates packed files and does not protect secrets.</summary>
public sealed class XorCryptoService : CryptoService
{
    public override void Encrypt(byte[] input, byte[] output, byte[] key, int keyLength) => Combine(input, output, key, keyLength, 0);

    public override void Decrypt(byte[] input, byte[] output, byte[] key, int keyLength) => Combine(input, output, key, keyLength, 0);

    public override void Encrypt(Stream input, Stream output, byte[] key, int keyLength) => Combine(input, output, key, keyLength);

    public override void Decrypt(Stream input, Stream output, byte[] key, int keyLength) => Combine(input, output, key, keyLength);

    private static void Combine(Stream input, Stream output, byte[] key, int keyLength)
    {
        byte[] buffer = new byte[32 * 1024];
        long position = 0;
        // Read may return less than a full buffer, so the position advances by the bytes actually
        // read.
        for (int count; (count = input.Read(buffer)) > 0; position += count)
        {
            // Input and output share the buffer, which works because each byte depends only on the
            // one at its own index.
            Combine(buffer.AsSpan(0, count), buffer, key, keyLength, position);
            output.Write(buffer, 0, count);
        }
    }

    private static void Combine(ReadOnlySpan<byte> input, Span<byte> output, byte[] key, int keyLength, long position)
    {
        // Continues the key where the last block stopped: with 3 key bytes, a block starting at
        // 32768 begins with key[2].
        int at = (int)(position % keyLength);
        for (int i = 0; i < input.Length; i++)
        {
            output[i] = (byte)(input[i] ^ key[at]);
            if (++at == keyLength)
                at = 0;
        }
    }
}
