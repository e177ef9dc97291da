/*
 * Gives package failures their own types beneath FileSystemException, so that a caller can catch a
 * single kind or all of them at once. Where a failure comes down to sizes, offsets or a name, the
 * constructor builds the message from them. None of the types adds state of its own.
 */
namespace Ostrel.Core.FileSystems;

public class PackageFileSystemHeaderDataErrorException : FileSystemException;

public class PackageFileSystemBlockTableDataErrorException : FileSystemException;

public class PackageFileSystemFileListDataErrorException : FileSystemException;

public class PackageFileSystemFileNotFoundException(string message) : FileSystemException(message);

public class PackageFileSystemApplicationException(string message) : FileSystemException(message);

public class PackageFileNameException(string name) : FileSystemException($"The name leaves the destination: {name}");

public class PackageStreamNotOpenedException : FileSystemException;

public class PackageStreamOpenFailedException : FileSystemException;

public class PackageStreamClosedException : FileSystemException;

/// <summary>
/// size is what there is, need what the data claims: a name of 50 bytes with 10 left gives "At
/// least: 50, got: 10".
/// </summary>
public class PackageStreamDataErrorException(long size, long need) : FileSystemException($"At least: {need}, got: {size}");

public class PackageStreamDataLengthMismatchException(long size, long expected) : FileSystemException($"Got: {size}, expected: {expected}");

public class PackageBlockDisposedException : FileSystemException;

public class PackageBlockIndexOutOfRangeException : FileSystemException;

public class PackageBlockOffsetErrorException(long offset, long need) : FileSystemException($"At least: {need}, got: {offset}");

public class PackageBlockDataSizeTooLargeException(long size) : FileSystemException($"Size too large: {size}");

/// <summary>
/// Keeps the cause as the inner exception, so its type and stack trace survive.
/// </summary>
public class PackageBlockDamagedException(Exception cause)
    : FileSystemException($"The block cannot be decompressed: {cause.Message}", cause);
