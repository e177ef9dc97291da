using System.Collections;
using Ostrel.Core.Base;
using Ostrel.Core.MultiThreading;

namespace Ostrel.Core.FileSystems;

public interface IBytesAsyncRequest : IAsyncRequest<byte[]?>, IAsync, IEnumerator, IDisposable;

public class BytesAsyncRequest(IFileSystemManager? fileSystemManager) : FileAsyncRequest<byte[]?>(fileSystemManager), IBytesAsyncRequest
{
    protected override byte[]? OnThreadedHandle(VFSPath path) => Manager.ReadAllBytes(path);
}
