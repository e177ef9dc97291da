/*
 * Spreads the blocks of a run over the workers of a ParallelTaskRunner. Both public entry points
 * claim the state, let the Begin method set up the shared header and table, create the request and
 * pass Run a step for one block and a closing step. Finish performs the closing step and frees the
 * state, while Fail records the error and blocks further requests.
 */
using Ostrel.Core.MultiThreading;

namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <summary>Processes blocks on the thread pool, one request at a time. After a failure it refuses all further requests.</summary>
public class MultiThreadBlockBasedCompression : BlockBasedCompression
{
    public const int DefaultThreadCount = 3;
    public const int MaxThreadCount = 16;

    /// <summary>
    /// Volatile, like _lastError, because workers set it while callers poll it.
    /// </summary>
    private volatile CompressionState _state;
    private volatile Exception? _lastError;
    private ParallelTaskRunner<int>? _runner;

    public CompressionState State => _state;
    public Exception? LastError => _lastError;
    public int ThreadCount { get; private set; } = DefaultThreadCount;

    /// <summary>Takes effect at the next request. A count of 0 still starts one worker.</summary>
    public void SetThreadCount(int count) => ThreadCount = Math.Clamp(count, 0, MaxThreadCount);

    public BlockBasedCompressionRequest CompressAsync(Stream input, Stream output, BlockBasedCompressionOptions options)
    {
        // Comes first, so that a refused request leaves the header and table of the current run
        // untouched.
        Enter(CompressionState.Compressing);
        // Runs on the caller's thread, including the digest of the whole input, so the call
        // returns only after that.
        BeginCompress(input, output, options);
        var request = new BlockBasedCompressionRequest(this);
        Run(request, index => SafeCompress(input, output, index, options), () => EndCompress(output));
        return request;
    }

    public BlockBasedDecompressionRequest DecompressAsync(Stream input, Stream output)
    {
        Enter(CompressionState.Decompressing);
        BeginDecompress(input, output);
        var request = new BlockBasedDecompressionRequest(this);
        // EndDecompress checks the digest in the closing step, so a mismatch reaches the caller
        // through the request's Error and not as an exception from this call.
        Run(request, index => SafeDecompress(input, output, index), () => EndDecompress(output));
        return request;
    }

    protected override void OnDestroy()
    {
        // The runner goes before the base class drops the buffer pool, since a block started after
        // that would throw BaseObjectDestroyedException.
        _runner?.Destroy();
        _runner = null;
        base.OnDestroy();
    }

    private void Enter(CompressionState state)
    {
        if (_state != CompressionState.Idle)
            throw new BlockBasedCompressionStateBusyException();
        _state = state;
    }

    private void Run(BlockRequest request, Action<int> processBlock, Action end)
    {
        // No block would be there to complete the run, so it ends on the caller's thread, and the
        // returned request is already done or failed.
        if (BlockCount == 0)
        {
            Finish(request, end);
            return;
        }
        _runner = ParallelTaskRunner<int>
            .Spawn(Math.Max(ThreadCount, 1))
            .OnHandle(index =>
            {
                processBlock(index);
                // Counted only after the step returns, so a block that throws is not reported as
                // finished.
                request.CountBlock();
            })
            .OnComplete(() => Finish(request, end))
            .OnError(Fail);
        _runner.Run(Enumerable.Range(0, BlockCount));
    }

    private void Finish(BlockRequest request, Action end)
    {
        try
        {
            end();
        }
        catch (Exception error)
        {
            // Covers errors of the closing step, such as a failed header write. Returning here
            // keeps the request from being marked done.
            Fail(error);
            return;
        }
        // The state is reset first, so that a caller who sees the request done can start the next one.
        _state = CompressionState.Idle;
        request.MarkDone();
    }

    private void Fail(Exception error)
    {
        // Enter accepts only Idle, so this state is what turns later requests away.
        _state = CompressionState.Error;
        _lastError = error;
    }
}
