namespace Ostrel.Core.FileSystems;

public class FileSystemException(string? message = null, Exception? cause = null) : Exception(message, cause);

public class PathNotRelativeException(VFSPath source, VFSPath target) : FileSystemException($"source: {source}, target: {target}");

public class FileAlreadyExistException(string fileName) : FileSystemException($"{fileName} already exist.");

public class FileSystemNotSupportedException(string message) : FileSystemException(message);

public class FileSystemBufferPoolInitFailedException(string message) : FileSystemException(message);

public class FileSystemAlreadyOpenedException : FileSystemException;

public class FileSystemAlreadyClosedException : FileSystemException;

public class FileSystemNotOpenedException : FileSystemException;
