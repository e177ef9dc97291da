using Ostrel.Core.Coroutine;

namespace Ostrel.Core.Asynchronous;

public interface IAsyncRequest
{
    /// <summary>Starts the request. Throws when it is called again before <c>Destroy</c>.</summary>
    void Setup(ICoroutinePool pool);
}
