using Ostrel.Core.Coroutine;

namespace Ostrel.Core.Asynchronous;

public interface IAsyncRequest
{
    /// <summary>Starts the request, once in its life.</summary>
    void Setup(ICoroutinePool pool);
}
