/*
 * Separates four kinds of work on a package; a default value reads as CalculatingBlockInfo.
 */
namespace Ostrel.Core.FileSystems;

public enum ProcessState
{
    CalculatingBlockInfo = 0,
    WritingHeader = 1,
    WritingBlockInfo = 2,
    WritingBlockData = 3,
}
