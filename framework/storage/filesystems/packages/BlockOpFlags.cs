namespace Ostrel.Core.FileSystems;

/// <summary>What the next flush has to do with a block.</summary>
[Flags]
public enum BlockOpFlags
{
    None = 0,
    New = 1,
    Deleted = 2,
}
