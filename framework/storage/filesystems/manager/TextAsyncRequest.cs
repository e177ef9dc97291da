using System.Collections;
using Ostrel.Core.Base;
using Ostrel.Core.MultiThreading;

namespace Ostrel.Core.FileSystems;

public interface ITextAsyncRequest : IAsyncRequest<string>, IAsync, IEnumerator, IDisposable;

public class TextAsyncRequest(IFileSystemManager? fileSystemManager) : FileAsyncRequest<string>(fileSystemManager), ITextAsyncRequest
{
    protected override string OnThreadedHandle(VFSPath path) => Manager.ReadAllText(path);
}
