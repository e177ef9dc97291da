/*
 * Checks the block-based record format and its two engines, one working on a single thread and one
 * with workers. The layout is fixed byte by byte first, then records written by one engine are
 * read by the other, and finally damaged records must fail in a known way. The single-thread
 * engine returns when its work is over, while the other hands out a request that the tests wait on
 * until it is done or has an error. The constructor calls Create on both before any test uses
 * them.
 */
using Ostrel.Core.Compress.BlockBasedCompression;
using Ostrel.Core.Compress.Services;
using Ostrel.Core.FileSystems;
using static Tests.Framework.Storage.Samples;

namespace Tests.Framework.Storage;

public class BlockCompressionTests
{
    private const string IdAndVersion = "726F6D6C65700000 0200000000000000";
    /// <summary>
    /// The record stores the digest as 32 characters of text, not as 16 bytes, so the text itself
    /// is turned into hex here.
    /// </summary>
    private static readonly string Md5OfAbc = Convert.ToHexString("900150983cd24fb0d6963f7d28e17f72"u8);

    private readonly SingleThreadBlockBasedCompression _single = new();
    private readonly MultiThreadBlockBasedCompression _multi = new();

    public BlockCompressionTests()
    {
        _single.Create();
        _multi.Create();
    }

    [Fact]
    public void A_record_is_laid_out_byte_for_byte()
    {
        // No LZMA output fits a buffer of 16 bytes, so both blocks stay raw.
        byte[] raw = Hex(
            $"""
            {IdAndVersion} 01000000 02000000 02000000 4700000000000000 {Md5OfAbc}
            6162 63
            00000000 4400000000000000 02000000 02000000 00
            01000000 4600000000000000 01000000 01000000 00
            """
        );
        // After the 16 bytes of id and version come the codec, the block size, the number of
        // blocks, the position of the block table and the digest, 68 bytes in all. The table
        // follows 3 bytes of data at 71, or 0x47. Each entry holds index, position, plain length,
        // stored length and a flag for compressed; the second block starts at 68 + 2 = 70, or
        // 0x46.
        Assert.Equal(raw, Compress("abc"u8.ToArray(), new() { BlockSize = 2 }));
        Assert.Equal("abc"u8, Decompress(raw));

        // Longer than its three bytes, but within the buffer: the block counts as compressed.
        byte[] deflated = Hex(
            $"""
            {IdAndVersion} 04000000 00040000 01000000 4C00000000000000 {Md5OfAbc}
            01 0300 FCFF 616263
            00000000 4400000000000000 03000000 08000000 01
            """
        );
        // The block size left unset is 1024, or 0x400. The three bytes become eight: a mark for a
        // final stored block, the length 3, its complement and the text. The table therefore
        // starts at 68 + 8 = 76, or 0x4C.
        Assert.Equal(
            deflated,
            Compress(
                "abc"u8.ToArray(),
                new()
                {
                    CompressType = CompressType.Zlib,
                    CompressOptions = new ZlibCompressOptions { Level = 0 },
                }
            )
        );
        Assert.Equal("abc"u8, Decompress(deflated));
    }

    [Theory]
    [InlineData(CompressType.LZMA, 3, 20_000)]
    [InlineData(CompressType.LZ4, 16, 20_000)]
    [InlineData(CompressType.ZStd, 0, 20_000)]
    [InlineData(CompressType.Zlib, 3, 0)]
    public void Workers_and_one_thread_read_each_other_at_any_position(CompressType type, int workers, int length)
    {
        // A length of 20000 gives 20000 + 2857 = 22857 bytes and so 23 blocks, the last one partly
        // filled. A length of 0 gives no block at all, and the request must still finish.
        byte[] data = [.. Compressible(length), .. Noise(length / 7)];
        var record = new MemoryStream { Position = 100 };
        _multi.SetThreadCount(workers);
        // Reading starts behind the leading 9 and writing at position 100, so both streams have to
        // be used from where they stand, not from their beginning.
        var packing = _multi.CompressAsync(new Trickle([9, .. data]) { Position = 1 }, record, new() { CompressType = type });
        Await(() => packing.IsDone);
        Assert.Equal((data.Length + 1023) / 1024, packing.FinishedCount);
        Assert.Equal(record.Length, record.Position);

        var output = new MemoryStream();
        var progress = new List<int>();
        // The record lies 100 bytes into this stream, so positions in its table must count from
        // the start of the record. Progress comes once for each block, in order.
        _single.Decompress(new Trickle(record.ToArray()) { Position = 100 }, output, (index, _) => progress.Add(index));
        Assert.Equal(data, output.ToArray());
        Assert.Equal(Enumerable.Range(0, packing.TotalCount), progress);

        output = new() { Position = 5 };
        var unpacking = _multi.DecompressAsync(new MemoryStream(Compress(data, new() { CompressType = type })), output);
        Await(() => unpacking.IsDone);
        // The output began at position 5, so the data follow five bytes that do not belong to
        // them.
        Assert.Equal(data, output.ToArray().Skip(5));
    }

    [Fact]
    public void A_wrong_digest_fails_the_request_and_the_engine_unless_it_is_skipped()
    {
        byte[] record = Compress(Compressible(3000), new());
        // The digest fills bytes 36 to 67, so this changes one of its characters and leaves the
        // data intact.
        record[40] ^= 1;
        var request = _multi.DecompressAsync(new MemoryStream(record), new MemoryStream());
        Await(() => request.Error != null);
        Assert.IsType<BlockBasedCompressionHashNotMatchException>(request.Error);
        Assert.False(request.IsDone);
        // A failed request is never marked as done, and its engine stays busy: it refuses further
        // work.
        Assert.Throws<BlockBasedCompressionStateBusyException>(() => _multi.CompressAsync(Text(""), new MemoryStream(), new()));

        // Without validation the same record gives the right data, since only its digest was
        // wrong.
        _single.SkipValidation = true;
        Assert.Equal(Compressible(3000), Decompress(record));
    }

    [Fact]
    public void A_damaged_block_size_does_not_make_workers_write_far_away()
    {
        byte[] record = Compress(Compressible(1500), new());
        // Bytes 20 to 23 hold the block size, lowest byte first, so 1024 becomes 0x10000400. The
        // second of the two blocks would then start more than 268 million bytes into the output;
        // the request must fail before anything is written.
        record[23] = 0x10;
        var output = new MemoryStream();
        var request = _multi.DecompressAsync(new MemoryStream(record), output);
        Await(() => request.Error != null);
        Assert.IsType<BlockBasedCompressionDataNotEnoughException>(request.Error);
        Assert.Equal(0, output.Length);
    }

    [Theory]
    [InlineData(CompressType.LZMA)]
    [InlineData(CompressType.LZ4)]
    [InlineData(CompressType.ZStd)]
    [InlineData(CompressType.Zlib)]
    public void A_damaged_record_gives_an_error_or_the_right_bytes(CompressType type)
    {
        byte[] data = Compressible(170);
        // Blocks of 129 bytes split the 170 into 129 and 41, so damage can hit a full block, a
        // short one or the table. Wrong bytes without an error are the one outcome that is not
        // accepted.
        foreach (byte[] record in Damaged(Compress(data, new() { CompressType = type, BlockSize = 129 })))
        {
            var output = new MemoryStream();
            var error = FailureOf(() => _single.Decompress(new MemoryStream(record), output));
            if (error == null)
                Assert.Equal(data, output.ToArray());
            else
                Assert.True(IsOwn(error), $"{error}");
        }

        // Accepts a premature end, an unknown codec, a faulty block table and the exceptions from
        // the namespace of the compression. Anything else that escapes fails the test and shows
        // its text.
        static bool IsOwn(Exception error) =>
            error
                is EndOfStreamException
                    or ArgumentOutOfRangeException { ParamName: "type" }
                    or PackageFileSystemBlockTableDataErrorException
            || error.GetType().Namespace == typeof(BlockBasedCompressionException).Namespace;
    }

    /// <summary>
    /// Both helpers go through the single-thread engine, so a setting such as SkipValidation
    /// changes what they do for the rest of a test.
    /// </summary>
    private byte[] Compress(byte[] data, BlockBasedCompressionOptions options)
    {
        var output = new MemoryStream();
        _single.Compress(new MemoryStream(data), output, options);
        return output.ToArray();
    }

    private byte[] Decompress(byte[] record)
    {
        var output = new MemoryStream();
        _single.Decompress(new MemoryStream(record), output);
        return output.ToArray();
    }
}
