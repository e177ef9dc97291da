namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <summary>Works on the caller's thread. Progress is the index of the block just done and the number of blocks.</summary>
public class SingleThreadBlockBasedCompression : BlockBasedCompression
{
    public void Compress(Stream input, Stream output, BlockBasedCompressionOptions options, Action<int, int>? onProgress = null)
    {
        BeginCompress(input, output, options);
        for (int i = 0; i < BlockCount; i++)
        {
            SafeCompress(input, output, i, options);
            onProgress?.Invoke(i, BlockCount);
        }
        EndCompress(output);
    }

    public void Decompress(Stream input, Stream output, Action<int, int>? onProgress = null)
    {
        BeginDecompress(input, output);
        for (int i = 0; i < BlockCount; i++)
        {
            SafeDecompress(input, output, i);
            onProgress?.Invoke(i, BlockCount);
        }
        EndDecompress(output);
    }
}
