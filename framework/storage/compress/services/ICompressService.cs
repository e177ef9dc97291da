namespace Ostrel.Core.Compress.Services;

/// <summary>
/// Reads the input from its position to its end and writes at the output's position. Both streams stay open.
/// Progress (bytes read, bytes written) is reported by LZMA only.
/// </summary>
public interface ICompressService
{
    void Compress(Stream input, Stream output);
    void Compress(Stream input, Stream output, Action<long, long>? onProgress);
    void Decompress(Stream input, Stream output);
    void Decompress(Stream input, Stream output, Action<long, long>? onProgress);
}
