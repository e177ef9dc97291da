using Ostrel.Core.FileReaders;

namespace Ostrel.Core.FileSystems.StreamingAssets;

/// <summary>Done at once, because the program's data are in memory already.</summary>
public class SAStandardReadonlyVirtualFileStreamRequest : ReadonlyVirtualFileStreamRequest
{
    public SAStandardReadonlyVirtualFileStreamRequest(VFSPath path) =>
        Complete(() => new SAStandardVirtualFileStream(ShippedData.OpenRead(path)), "Error occurred while reading file: {0}");
}
