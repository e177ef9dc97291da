/*
 * Typed errors for asynchronous requests; RequestRun.Setup throws the derived one when a request
 * is set up twice without an End between.
 */
namespace Ostrel.Core.Asynchronous;

public class AsyncRequestException : Exception;

public class AsyncRequestAlreadySetupException : AsyncRequestException;
