/*
 * Fixes the id and version a record must carry: after a change to either, ValidateHeader refuses
 * records written before.
 */
using Ostrel.Core.FileSystems;

namespace Ostrel.Core.Compress.BlockBasedCompression;

public static class BlockBasedCompressionConst
{
    public const long Id = PackageFileSystemConst.Id;
    public const long Version = 2;
    public const int DefaultBlockSize = 1024;
}
