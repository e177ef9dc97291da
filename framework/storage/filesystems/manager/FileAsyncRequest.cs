using Ostrel.Core.Loggers;
using Ostrel.Core.MultiThreading;

namespace Ostrel.Core.FileSystems;

/// <summary>Reads a whole file on a worker thread. After a failure it is done and has no value.</summary>
public abstract class FileAsyncRequest<T>(IFileSystemManager? fileSystemManager) : ThreadedAsyncRequest<T, VFSPath>
{
    protected IFileSystemManager Manager => fileSystemManager ?? throw new ArgumentNullException("FileSystemManager cannot be null");

    protected override void ErrorHandler(Exception e) =>
        Logger.Error(FileSystemConst.LogTag, "Exception occurred while reading: {0}, msg: {1}", Arg, e);
}
