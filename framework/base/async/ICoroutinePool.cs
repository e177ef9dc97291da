using System.Collections;

namespace Ostrel.Core.Coroutine;

/// <summary>Runs routines on the main thread, a step a frame, and what they yield before it resumes them.</summary>
public interface ICoroutinePool
{
    /// <summary>A handle above 0.</summary>
    int StartCoroutine(IEnumerator routine);

    /// <summary>Does nothing when the routine has ended.</summary>
    void StopCoroutine(int handle);
}
