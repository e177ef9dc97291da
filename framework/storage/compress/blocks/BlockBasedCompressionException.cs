/*
 * Names the failures of block compression. The types derive directly from Exception, so catching
 * BlockBasedCompressionException catches none of the others.
 */
namespace Ostrel.Core.Compress.BlockBasedCompression;

public class BlockBasedCompressionException : Exception;

public class InvalidBlockBasedCompressionFormatException : Exception;

public class BlockBasedCompressionDataNotEnoughException : Exception;

public class BlockBasedCompressionIndexOutOfRangeException : Exception;

public class BlockBasedCompressionHashNotMatchException : Exception;

/// <summary>
/// Keeps the codec's own error as InnerException, so callers need not know the exception types of
/// each codec.
/// </summary>
public class BlockBasedCompressionBlockDamagedException(Exception cause)
    : Exception($"The block cannot be decompressed: {cause.Message}", cause);

public class BlockBasedCompressionStateBusyException : Exception;

/// <summary>
/// The first number is the limit, the second the stored size: a block size of 1000 allows 1024, so
/// a stored block of 1500 reports 1024 and 1500.
/// </summary>
public class BlockBasedCompressionBufferTooSmallException(int size, int expected)
    : Exception($"Buffer too small: {size}, excepted: {expected}");

public class BlockBasedCompressionBufferSizeTooLargeException : Exception
{
    public BlockBasedCompressionBufferSizeTooLargeException() { }

    public BlockBasedCompressionBufferSizeTooLargeException(long size)
        : base($"Size too large: {size}") { }
}
