using System.Collections;

namespace Ostrel.Core.Coroutine;

/// <summary>A routine in a pool. The default value is the empty task.</summary>
public readonly record struct CoroutineTask(int Handle, int RunnerId, IEnumerator? Task, string? Stack = "");
