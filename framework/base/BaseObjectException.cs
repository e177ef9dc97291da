/*
 * Gives base-object errors a common type, so one catch of BaseObjectException also covers the
 * destroyed case.
 */
namespace Ostrel.Core.Base;

public class BaseObjectException : Exception;

public class BaseObjectDestroyedException : BaseObjectException;
