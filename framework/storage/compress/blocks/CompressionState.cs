/*
 * Tells whether MultiThreadBlockBasedCompression accepts a request, which it does only in Idle.
 */
namespace Ostrel.Core.Compress.BlockBasedCompression;

public enum CompressionState
{
    Idle = 0,
    Compressing = 1,
    Decompressing = 2,
    Error = 3,
}
