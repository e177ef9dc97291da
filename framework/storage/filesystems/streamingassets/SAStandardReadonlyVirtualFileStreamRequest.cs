using Ostrel.Core.FileReaders;

namespace Ostrel.Core.FileSystems.StreamingAssets;

/// <summary>Finishes at once, because the shipped data are already in memory.</summary>
public class SAStandardReadonlyVirtualFileStreamRequest : ReadonlyVirtualFileStreamRequest
{
    public SAStandardReadonlyVirtualFileStreamRequest(VFSPath path) =>
        Complete(() => new SAStandardVirtualFileStream(ShippedData.OpenRead(path)), "Error occurred while reading file: {0}");
}
