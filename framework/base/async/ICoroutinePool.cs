using System.Collections;

namespace Ostrel.Core.Coroutine;

/// <summary>Runs routines, and the routines that they yield, on the main thread at one step per frame.</summary>
public interface ICoroutinePool
{
    /// <summary>Returns a handle above 0 for <see cref="StopCoroutine"/>.</summary>
    int StartCoroutine(IEnumerator routine);

    /// <summary>Does nothing when the routine has ended.</summary>
    void StopCoroutine(int handle);
}
