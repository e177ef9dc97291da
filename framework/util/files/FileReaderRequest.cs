/*
 * Starts reading as soon as it is constructed and offers the result to code that polls or yields
 * it. The worker runs the inherited ReadAllBytes, decryption included, stores the bytes and then
 * sets the finished flag. The crypto service and the key are used on that thread, so they must
 * stay untouched until IsDone is true.
 */
using System.Collections;
using Ostrel.Core.Base;
using Ostrel.Core.Crypto;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.FileReaders;

/// <summary>Reads a file on a worker thread. A routine that yields the request resumes when the read has ended or failed.</summary>
public class FileReaderRequest : FileReader, IFileReaderRequest, IAsync, IEnumerator
{
    /// <summary>
    /// Written after the buffer and volatile, so a thread that sees true also sees the buffer.
    /// </summary>
    private volatile bool _finished;
    private byte[]? _buffer;

    public FileReaderRequest(string path)
        : this(path, null, null, 0) { }

    public FileReaderRequest(string path, ICryptoService? crypto, byte[]? key, int keyLength)
        : base(crypto, key, keyLength)
    {
        // Checked on the caller's thread, so a missing file throws here instead of only being
        // logged by the worker.
        if (!FileExist(path))
            throw new FileNotFoundException(path);
        Task.Run(() => Read(path));
    }

    public byte[]? GetBytes() => _finished ? _buffer : null;

    public bool IsDone => _finished;
    public float Progress => _finished ? 1 : 0;

    bool IEnumerator.MoveNext() => !_finished;

    object? IEnumerator.Current => null;

    void IEnumerator.Reset() { }

    private void Read(string path)
    {
        Logger.Info("Read buffer started: {0}", path);
        try
        {
            _buffer = ReadAllBytes(path);
        }
        catch (Exception exception)
        {
            Logger.Error("!!! Read file failed: {0}, exception: {1}", path, exception);
        }
        // Also reached after a failure, with the buffer still null; otherwise a waiting routine
        // would never resume.
        _finished = true;
        Logger.Info("Read buffer ended: {0}", path);
    }
}
