/*
 * Settings handed to a compress service; the LZ4, zstd and zlib services use the defaults here
 * when given none or those of another service.
 */
namespace Ostrel.Core.Compress.Services;

public class CompressServiceOptions;

public class ZStdCompressOptions : CompressServiceOptions
{
    public int Level { get; set; } = 11;
}

public class ZlibCompressOptions : CompressServiceOptions
{
    /// <summary>From 0 (stored) to 9 (smallest).</summary>
    public int Level { get; set; } = 9;
}

public class LZ4CompressOptions : CompressServiceOptions
{
    /// <summary>From 0 (fast) to 12 (smallest).</summary>
    public int Level { get; set; } = 12;
}
