using System.Collections.Concurrent;
using GameEngine;

namespace Tazu;

/// <summary>Brings the results of the SDK to those who wait for them, on the game's thread.</summary>
public sealed class TazuCallBack : Component, IUpdated
{
    private readonly ConcurrentQueue<string> _queue = new();

    /// <summary>The code and, if there is one, the message.</summary>
    public event Action<int, string?>? Received;

    /// <summary>At once, on the calling thread.</summary>
    public void CallBack(string text)
    {
        var result = TazuCallBackRetMsg.Parse(text);
        Received?.Invoke(result.ErrorCode, result.Msg);
    }

    /// <summary>From any thread; heard in the next frame.</summary>
    public void Enqueue(string text) => _queue.Enqueue(text);

    /// <summary>One that cannot be read ends this frame's turn; those behind it come in the next.</summary>
    void IUpdated.Update()
    {
        while (_queue.TryDequeue(out string? text))
            CallBack(text);
    }
}
