/*
 * Runs each codec through the common service interface and checks what it writes, what it reads
 * back and what it refuses. Compress and Decompress both lead to Run, which creates a service for
 * one operation and destroys it afterwards, so no state passes from one call to the next. The
 * later tests pin down how options are matched to codecs and how the LZMA header is written and
 * read.
 */
using Ostrel.Core.Compress.Services;
using static Tests.Framework.Storage.Samples;

namespace Tests.Framework.Storage;

public class CompressServiceTests
{
    [Theory]
    [InlineData(CompressType.LZMA, "5D 00001000")]
    [InlineData(CompressType.LZ4, "04224D18")]
    [InlineData(CompressType.ZStd, "28B52FFD")]
    [InlineData(CompressType.Zlib, "")]
    public void What_a_codec_writes_it_reads_again(CompressType type, string beginning)
    {
        foreach (
            byte[] data in (byte[][])
                [
                    [],
                    [7],
                    Compressible(300_000),
                    Noise(100_000),
                    Compressible(5000),
                ]
        )
        {
            byte[] packed = Compress(type, new MemoryStream(data));
            // Even empty input gives some output, so that reading it back has something to
            // recognise.
            Assert.NotEmpty(packed);
            // For LZMA the four bytes after 5D are the dictionary size, lowest byte first:
            // 0x00100000, or 1 MiB.
            Assert.Equal(Hex(beginning), packed[..Hex(beginning).Length]);
            Assert.Equal(data, Decompress(type, packed));
        }
    }

    [Theory]
    [InlineData(CompressType.LZMA)]
    [InlineData(CompressType.LZ4)]
    [InlineData(CompressType.ZStd)]
    [InlineData(CompressType.Zlib)]
    public void Cut_data_never_pass_for_a_shorter_result(CompressType type)
    {
        byte[] data = Compressible(300);
        byte[] packed = Compress(type, new MemoryStream(data));
        // Every cut from one byte up to one short of the whole is tried. A cut may succeed only if
        // the result is complete, as when nothing but closing bytes are missing.
        for (int length = 1; length < packed.Length; length++)
        {
            byte[]? result = null;
            if (FailureOf(() => result = Decompress(type, packed[..length])) == null)
                Assert.Equal(data, result);
        }
    }

    [Fact]
    public void Options_count_only_for_their_own_codec()
    {
        Assert.Equal(Hex("01 0300 FCFF 616263"), Compress(CompressType.Zlib, Text("abc"), new ZlibCompressOptions { Level = 0 }));
        byte[] data = Compressible(50_000);
        byte[] standard = Compress(CompressType.ZStd, new MemoryStream(data));
        // ZStd ignores options meant for another codec and writes the same bytes as without any;
        // its own options do change the output.
        Assert.Equal(standard, Compress(CompressType.ZStd, new MemoryStream(data), new LZ4CompressOptions { Level = 1 }));
        Assert.NotEqual(standard, Compress(CompressType.ZStd, new MemoryStream(data), new ZStdCompressOptions { Level = 1 }));
        // LZMA casts the options it gets, so those of another codec throw here instead of being
        // ignored.
        Assert.Throws<InvalidCastException>(() => Compress(CompressType.LZMA, Text("a"), new LZ4CompressOptions()));
        // Freshly made LZMA options have a dictionary size of 0, which is refused. To get the
        // default, pass no options at all.
        var unset = Assert.Throws<NotSupportedException>(() => Compress(CompressType.LZMA, Text("a"), new LZMACompressOptions()));
        Assert.Equal("Dictionary size not support: 0", unset.Message);
        Assert.Throws<ArgumentOutOfRangeException>("type", () => CompressService.CreateCompressService(CompressType.Invalid));
    }

    [Fact]
    public void LZMA_names_the_whole_length_but_packs_from_the_position_on()
    {
        var input = Text("skipped kept");
        input.Position = 8;
        byte[] packed = Compress(CompressType.LZMA, input);
        // The length follows the five bytes of properties. It counts all 12 bytes of the input,
        // although only the 4 from position 8 on are packed.
        Assert.Equal(12, BitConverter.ToInt64(packed, 5));

        var progress = (Read: 0L, Written: 0L);
        var output = new MemoryStream();
        // The header promises 12 bytes and only 4 come, so reading has to end with the packed data
        // and not wait for the promised length.
        new LZMACompressService().Decompress(new MemoryStream(packed), output, (read, written) => progress = (read, written));
        Assert.Equal("kept"u8, output.ToArray());
        // The bytes read are counted without the header of 5 + 8 = 13.
        Assert.Equal((packed.Length - 13, 4), progress);
    }

    /// <summary>
    /// In turn: four of the five property bytes, three of the eight length bytes, a dictionary of 2
    /// MiB where 1 MiB is accepted, and a huge length followed by hardly any data.
    /// </summary>
    [Theory]
    [InlineData("5D 000010", "input .lzma is too short")]
    [InlineData("5D 00001000 010000", "Can't Read 1")]
    [InlineData("5D 00002000 0100000000000000", "Dictionary size not support: 2097152")]
    [InlineData("5D 00001000 FFFFFFFFFFFFFF7F 0000000000", "The compressed data are cut off.")]
    public void LZMA_refuses(string bytes, string message) =>
        Assert.Equal(message, Record.Exception(() => Decompress(CompressType.LZMA, Hex(bytes))).Message);

    private static byte[] Compress(CompressType type, Stream input, CompressServiceOptions? options = null) =>
        Run(type, options, (service, output) => service.Compress(input, output));

    private static byte[] Decompress(CompressType type, byte[] packed) =>
        Run(type, null, (service, output) => service.Decompress(new MemoryStream(packed), output));

    /// <summary>
    /// The service is destroyed before the output is examined, since that is when a stream could
    /// get closed by mistake. ToArray also works on a closed MemoryStream, so only CanWrite reveals
    /// it.
    /// </summary>
    private static byte[] Run(CompressType type, CompressServiceOptions? options, Action<ICompressService, Stream> operation)
    {
        var output = new MemoryStream();
        var service = CompressService.CreateCompressService(type, options);
        operation(service, output);
        CompressService.DestroyCompressService(service);
        Assert.True(output.CanWrite, "The output stays open.");
        return output.ToArray();
    }
}
