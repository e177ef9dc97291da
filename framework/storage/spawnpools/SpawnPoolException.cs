/*
 * Groups the spawn pool errors under one base type, so one catch clause covers all three.
 */
namespace Ostrel.Core.SpawnPools;

public class SpawnPoolException(string? message = null) : Exception(message);

public class SpawnObjectNotReadyException : SpawnPoolException;

public class SpawnObjectLoadException(string message) : SpawnPoolException(message);

public class SpawnAsyncRequestAlreadySetupException : SpawnPoolException;
