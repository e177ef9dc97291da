/*
 * Runner flags that combine: an unpaused task that ends leaves Finished and Stopped, 12.
 */
namespace Ostrel.Core.Coroutine;

[Flags]
public enum CoroutineState
{
    None = 0,
    Paused = 1,
    Running = 2,
    Stopped = 4,
    Finished = 8,
}
