using System.Collections;
using Ostrel.Core.Base;

namespace Ostrel.Core.FileSystems;

/// <summary>
/// A file that is being opened; a routine can yield it. The request owns its stream: to keep the stream after disposing the request,
/// take it and call <c>Reset</c> first.
/// </summary>
public interface IReadonlyVirtualFileStreamRequest : IAsync, IEnumerator, IDisposable
{
    /// <summary>Null until the request is done, and after a failure.</summary>
    IVirtualFileStream? Stream { get; }
}
