using System.Collections.Concurrent;
using GameEngine;

namespace Tazu;

/// <summary>Delivers the SDK's results to listeners on the main thread.</summary>
public sealed class TazuCallBack : Component, IUpdated
{
    private readonly ConcurrentQueue<string> _queue = new();

    /// <summary>Raised with the result code and its message, if there is one.</summary>
    public event Action<int, string?>? OnCallBack;

    /// <summary>The one callback component, which is created at first use.</summary>
    public static TazuCallBack Instance() => TazuApi.GetCallBack();

    /// <summary>Delivers a result at once, on the calling thread.</summary>
    public void CallBack(string text)
    {
        var result = TazuCallBackRetMsg.Parse(text);
        OnCallBack?.Invoke(result.ErrorCode, result.Msg);
    }

    /// <summary>Queues a result from any thread; it is delivered in the next frame.</summary>
    public void Enqueue(string text) => _queue.Enqueue(text);

    /// <summary>A result that cannot be parsed throws; the results queued behind it are delivered in the next frame.</summary>
    void IUpdated.Update()
    {
        while (_queue.TryDequeue(out string? text))
            CallBack(text);
    }
}
