namespace Ostrel.Core.FileSystems;

/// <summary>Reads, decompresses and unscrambles a block on a worker thread.</summary>
public class PackageReadonlyVirtualFileStreamRequest : ReadonlyVirtualFileStreamRequest
{
    internal PackageReadonlyVirtualFileStreamRequest(PackageVirtualFileSystemStream package, PackageBlockInfo block) =>
        Task.Run(() => Complete(() => PackageVirtualFileStream.Open(package, block), "Error occurred while reading package: {0}"));
}
