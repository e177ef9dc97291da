using Ostrel.Core.Loggers;

namespace Ostrel.Core.FileSystems;

public abstract class ReadonlyVirtualFileStreamRequest : IReadonlyVirtualFileStreamRequest
{
    private readonly Lock _lockObject = new();
    private volatile IVirtualFileStream? _stream;
    private volatile bool _finished;
    private bool _disposed;

    public virtual IVirtualFileStream? Stream => _stream;
    public virtual bool IsDone => !MoveNext();
    public virtual float Progress => 0;
    public virtual object? Current => Stream;

    public virtual bool MoveNext() => !_finished;

    public virtual void Reset()
    {
        lock (_lockObject)
            _stream = null;
    }

    public virtual void Dispose()
    {
        lock (_lockObject)
        {
            _stream?.Dispose();
            _stream = null;
            _disposed = true;
        }
    }

    /// <summary>Opens the stream and finishes the request, on any thread. A failure is logged with <paramref name="errorText"/>.</summary>
    protected void Complete(Func<IVirtualFileStream> open, string errorText)
    {
        IVirtualFileStream? stream = null;
        try
        {
            stream = open();
        }
        catch (Exception error)
        {
            Logger.Error(FileSystemConst.LogTag, errorText, error);
        }
        lock (_lockObject)
        {
            if (_disposed)
                stream?.Dispose();
            else
                _stream = stream;
            _finished = true;
        }
    }
}
