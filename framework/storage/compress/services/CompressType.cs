namespace Ostrel.Core.Compress.Services;

/// <summary>The values are stored in packages and block-compressed streams.</summary>
public enum CompressType
{
    Invalid = 0,
    LZMA = 1,
    LZ4 = 2,
    ZStd = 3,
    Zlib = 4,
}
