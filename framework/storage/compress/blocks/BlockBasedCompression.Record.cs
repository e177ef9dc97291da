/*
 * Frames a run: a Begin method prepares the header, the table and the start positions that the
 * block steps rely on, and the matching End method completes the run once the last block is
 * through. Compression leaves a gap for the header, lets the blocks fill the stream behind it,
 * then writes the header and appends the table. Decompression reads both back before the first
 * block and compares the digest after the last. The fields set here are shared with the block
 * steps, so one instance can serve only one run at a time.
 */
using System.Text;
using Ostrel.Core.Compress.Services;
using Ostrel.Core.Utils;

namespace Ostrel.Core.Compress.BlockBasedCompression;

// Reads and writes the header and the block table at the start and end of a run.
public abstract partial class BlockBasedCompression
{
    protected void BeginCompress(Stream input, Stream output, BlockBasedCompressionOptions options)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(options.BlockSize, 1);
        lock (_inputLock)
        {
            _inputStart = input.Position;
            // Reads the input for its digest and may move its position. That is harmless to the
            // blocks, since ReadRawBlock seeks from _inputStart each time.
            _header = CreateHeader(input, options);
            _table = new(BlockCount);
        }
        lock (_outputLock)
        {
            _outputStart = output.Position;
            // Leaves 68 bytes free for the header, whose table offset is known only in
            // EndCompress. SafeCompress appends at the current position, so the first block lands
            // right behind the gap.
            output.Position = _outputStart + BlockBasedCompressionHeader.GetMarshalSize();
        }
    }

    protected void EndCompress(Stream output)
    {
        lock (_tableLock)
        {
            // The table begins where the furthest block ends. Blocks of 100 and 50 bytes at
            // offsets 68 and 168 give 218.
            _header.BlockTableOffset = _table
                .BlockInfos.Select(entry => entry.BlockOffset + entry.CompressedSize)
                .DefaultIfEmpty(BlockBasedCompressionHeader.GetMarshalSize())
                .Max();
            lock (_outputLock)
            {
                using var writer = new BinaryWriter(output, Encoding.ASCII, leaveOpen: true);
                WriteHeader(writer);
                WriteBlockTable(writer);
            }
        }
    }

    protected void BeginDecompress(Stream input, Stream output)
    {
        lock (_inputLock)
        {
            _inputStart = input.Position;
            using var reader = new BinaryReader(input, Encoding.ASCII, leaveOpen: true);
            // Must come before ReadBlockTable, which takes the block count and the table offset
            // from _header.
            _header = ReadHeader(reader);
            _table = ReadBlockTable(reader);
            // A size confirmed by an earlier run says nothing about this header.
            _blockSizeConfirmed = false;
        }
        lock (_outputLock)
            _outputStart = output.Position;
    }

    protected void EndDecompress(Stream output)
    {
        lock (_outputLock)
        {
            output.Position = _outputStart;
            // SkipValidation is tested first, so the output is not read for a digest when it is
            // set. On a mismatch the blocks are already written and stay in the output.
            if (!SkipValidation && MessageDigestUtils.MD5(output) != _header.Md5)
                throw new BlockBasedCompressionHashNotMatchException();
        }
    }

    private static BlockBasedCompressionHeader CreateHeader(Stream input, BlockBasedCompressionOptions options) =>
        new()
        {
            Id = BlockBasedCompressionConst.Id,
            Version = BlockBasedCompressionConst.Version,
            CompressType = options.CompressType,
            BlockSize = options.BlockSize,
            BlockCount = CalculateBlockCount(input, options.BlockSize),
            Md5 = MessageDigestUtils.MD5(input),
        };

    /// <summary>
    /// Rounds up so that a partial last block counts: 2500 bytes in blocks of 1024 give 3. Empty
    /// input gives 0, and a count beyond int throws OverflowException.
    /// </summary>
    private static int CalculateBlockCount(Stream input, int blockSize) =>
        checked((int)Math.Ceiling(Math.Max(0, input.Length - input.Position) / (double)blockSize));

    private static bool ValidateHeader(BlockBasedCompressionHeader header) =>
        header
            is {
                Id: BlockBasedCompressionConst.Id,
                Version: BlockBasedCompressionConst.Version,
                CompressType: not CompressType.Invalid,
                BlockSize: > 0,
                BlockCount: >= 0,
                Md5.Length: > 0
            };

    private void WriteHeader(BinaryWriter writer)
    {
        writer.BaseStream.Position = _outputStart;
        _header.Write(writer);
    }

    private void WriteBlockTable(BinaryWriter writer)
    {
        // With no blocks the writer stays right behind the header.
        if (BlockCount > 0)
            writer.BaseStream.Position = _header.BlockTableOffset;
        foreach (var entry in _table.BlockInfos)
            entry.Write(writer);
    }

    private static BlockBasedCompressionHeader ReadHeader(BinaryReader reader)
    {
        try
        {
            var header = BlockBasedCompressionHeader.Read(reader);
            return ValidateHeader(header) ? header : throw new InvalidBlockBasedCompressionFormatException();
        }
        catch (IOException)
        {
            // EndOfStreamException is an IOException, so a header that is cut short is reported as
            // a wrong format.
            throw new InvalidBlockBasedCompressionFormatException();
        }
    }

    private BlockBasedCompressionBlockTable ReadBlockTable(BinaryReader reader)
    {
        // Checked first, so that a damaged count allocates nothing.
        long lastStart = reader.BaseStream.Length - (long)BlockCount * BlockBasedCompressionBlockInfo.MarshalSize;
        // Three entries of 21 bytes in a stream of 1000 must start at 937 or earlier. A count too
        // large for the stream makes lastStart negative, which refuses every offset.
        if (_header.BlockTableOffset < 0 || _header.BlockTableOffset > lastStart)
            throw new EndOfStreamException("The stream ends before its block table does.");
        var table = new BlockBasedCompressionBlockTable(BlockCount);
        reader.BaseStream.Position = _header.BlockTableOffset;
        // Entries come in the order the blocks were finished. AddBlock files them by their own
        // BlockIndex, so a missing index shows up only when DecodeBlock looks for it.
        for (int i = 0; i < BlockCount; i++)
            table.AddBlock(BlockBasedCompressionBlockInfo.Read(reader));
        return table;
    }
}
