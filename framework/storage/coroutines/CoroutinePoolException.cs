/*
 * Exceptions with a common base; a runner told to start while running throws the invalid-state
 * one.
 */
namespace Ostrel.Core.Coroutine;

public class CoroutinePoolException(string? message = null) : Exception(message);

public class CoroutinePoolInvalidStateException(string message) : CoroutinePoolException(message);

public class CoroutineRunnerExistInIdleListException : CoroutinePoolException;
