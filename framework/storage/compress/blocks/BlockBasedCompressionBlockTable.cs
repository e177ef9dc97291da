namespace Ostrel.Core.Compress.BlockBasedCompression;

/// <summary>The entries of a record, in the order in which their blocks were finished.</summary>
public class BlockBasedCompressionBlockTable(int blockCount)
{
    private readonly List<BlockBasedCompressionBlockInfo> _added = new(blockCount);

    // Searching the list for each block would make reading a large record quadratic.
    private readonly BlockBasedCompressionBlockInfo?[] _byIndex = new BlockBasedCompressionBlockInfo?[blockCount];

    public IReadOnlyList<BlockBasedCompressionBlockInfo> BlockInfos => _added;

    public void AddBlock(BlockBasedCompressionBlockInfo entry)
    {
        if (_added.Count == _byIndex.Length)
            throw new BlockBasedCompressionIndexOutOfRangeException();
        _added.Add(entry);
        if (IsInRange(entry.BlockIndex))
            _byIndex[entry.BlockIndex] ??= entry;
    }

    public BlockBasedCompressionBlockInfo? FindBlock(int index) =>
        IsInRange(index) ? _byIndex[index] : throw new BlockBasedCompressionIndexOutOfRangeException();

    private bool IsInRange(int index) => index >= 0 && index < _byIndex.Length;
}
