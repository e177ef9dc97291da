/*
 * Tests the package file system, from its exact bytes on disk to packing and unpacking whole
 * directories. Most cases start from OneFile, a hand-written image, or from TwoFiles, which adds a
 * second entry to it, then open the bytes through Open and fetch contents through Read. Additions
 * and deletions stay pending until a flush, a close or a dispose writes them, so tests look at the
 * file only after one of these. The failure cases throw from the progress callback or from the
 * stream, then check what is left. The folder and the log recorder belong to a single test case.
 */
using Ostrel.Core.FileSystems;
using static Ostrel.Core.FileSystems.BlockFlags;
using static Tests.Framework.Storage.Samples;

namespace Tests.Framework.Storage;

public sealed class PackageTests : IDisposable
{
    /// <summary>a.txt holds "hi", scrambled; the list of names follows it.</summary>
    private const string OneFile = """
        726F6D6C65700000 0200000000000000 AB00000000000000 5B00000000000000 5000000000000000
        5000000000000000 0B00000000000000 0000000000000000 0000000000000000 0000000000000000
        606E
        05000000 612E747874
        0110000000000000 5000000000000000 0200000000000000 0200000000000000 0807060504030201
        0100000000000000 5200000000000000 0900000000000000 0900000000000000 0000000000000000
        """;

    private readonly TempFolder _folder = new();
    private readonly LogRecorder _log = new();

    private string PackagePath => _folder["p.vpk"];

    public void Dispose()
    {
        _log.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_package_is_laid_out_byte_for_byte()
    {
        // Leaving the using block writes the package. "gone" was added and deleted before that, so
        // neither its bytes nor an entry for it may appear.
        using (var package = PackageVirtualFileSystem.CreatePackage(PackagePath))
        {
            package.AddStream("gone", Text("no trace"));
            package.AddStream("a.txt", Text("hi"), BlockEncryptXor, 0x0102030405060708, BlockCompressLZMA);
            package.DeleteFile("gone");
        }
        // The key is applied from its lowest byte: 'h' 0x68 xor 0x08 gives 0x60, and 'i' 0x69 xor
        // 0x07 gives 0x6E. The header takes 80 bytes, the data 2 and the list 9, so the table
        // starts at 91 (0x5B) and the file ends at 171 (0xAB).
        Assert.Equal(Hex(OneFile), File.ReadAllBytes(PackagePath));
        // Two bytes grow under LZMA, so they are stored uncompressed and the entry's flags are
        // 0x1001, without a codec.
        Assert.Contains(_log.Lines, line => line.EndsWith("greater than origin(2 bytes) after compressed, discard this operation."));

        using var read = Open(Hex(OneFile));
        Assert.Equal(["a.txt"], read.List());
        Assert.Equal("hi"u8, Read(read, "a.txt"));
        Assert.Equal(Hex("05000000 612E747874"), Read(read, PackageFileSystemConst.FileListFileName));
    }

    [Fact]
    public void A_deleted_file_keeps_its_bytes_until_a_clean_flush()
    {
        File.WriteAllBytes(PackagePath, Hex(OneFile));
        using var package = new PackageVirtualFileSystem();
        package.Open(PackagePath);
        package.DeleteFile("a.txt");
        package.Flush();
        byte[] bytes = File.ReadAllBytes(PackagePath);
        // A plain flush only appends here: the old contents and the old name list still stand at
        // 80 to 90.
        Assert.Equal(Hex("606E 05000000 612E747874"), bytes[80..91]);
        // The last 120 bytes are three entries of 40 bytes, each beginning with its flags.
        // Deletion sets the bit of value 2: 0x1001 becomes 0x1003 for a.txt and 1 becomes 3 for
        // the old list, while the last 1 is the new list.
        Assert.Equal([0x1003, 3, 1], bytes[^120..].Chunk(40).Select(entry => BitConverter.ToInt64(entry)));

        package.AddStream("a.txt", Text("hi"), BlockEncryptXor, 0x0102030405060708, 0);
        package.Flush(clean: true);
        // The clean flush drops the dead blocks, so adding the same file again gives the first
        // image back exactly.
        Assert.Equal(Hex(OneFile), File.ReadAllBytes(PackagePath));
    }

    /// <summary>
    /// Each row changes one byte of OneFile. Offsets below 80 hit the header, 82 the length in the
    /// name list, and 91 onwards the entry of a.txt: flags at 91, offset at 99, sizes at 107 and
    /// 115. For instance, 79 at offset 99 points the block into the header, and 1 at offset 119
    /// adds 4 GiB to the second size.
    /// </summary>
    [Theory]
    [InlineData(8, 3, typeof(PackageFileSystemHeaderDataErrorException))]
    [InlineData(16, 80, typeof(PackageFileSystemHeaderDataErrorException))]
    [InlineData(32, 60, typeof(PackageFileSystemHeaderDataErrorException))]
    [InlineData(40, 72, typeof(PackageFileSystemHeaderDataErrorException))]
    [InlineData(32, 120, typeof(PackageFileSystemBlockTableDataErrorException))]
    [InlineData(82, 6, typeof(PackageStreamDataErrorException))]
    [InlineData(91, 0, typeof(PackageBlockDisposedException))]
    [InlineData(92, 0x20, typeof(ArgumentOutOfRangeException))]
    [InlineData(99, 79, typeof(PackageBlockOffsetErrorException))]
    [InlineData(107, 200, typeof(PackageStreamDataErrorException))]
    [InlineData(119, 1, typeof(PackageBlockDataSizeTooLargeException))]
    public void Each_check_has_its_error(int offset, byte value, Type error)
    {
        byte[] bytes = Hex(OneFile);
        bytes[offset] = value;
        // Some damage shows on opening and some only on reading, so both run inside the assertion.
        Assert.Throws(error, () => Read(Open(bytes), "a.txt"));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Random_changes_agree_with_a_dictionary(int seed, bool fromStream)
    {
        // The fixed seed makes a failing run repeatable. a.txt is outside the names drawn below,
        // so it has to survive every step.
        var random = new Random(seed);
        var expected = new Dictionary<string, byte[]> { ["a.txt"] = [.. "hi"u8] };
        File.WriteAllBytes(PackagePath, Hex(OneFile));
        using var package = new PackageVirtualFileSystem();
        Reopen();
        for (int step = 0; step < 400; step++)
        {
            string name = $"dir/ü{random.Next(12)}";
            switch (random.Next(8))
            {
                // When the name exists already, draws 0 to 3 fail this guard and fall to the
                // deletion below. Draws 4 and 5 get there directly, even for an absent name, so
                // DeleteFile must accept one.
                case < 4 when !expected.ContainsKey(name):
                    // The length runs from 0 to 3 * 699 = 2097, and at least a quarter of the
                    // draws give an empty file.
                    expected[name] = Compressible(random.Next(4) * random.Next(700), step);
                    package.AddStream(
                        name,
                        new Trickle(expected[name]),
                        random.Next(2) * BlockEncryptXor,
                        random.NextInt64(),
                        random.Next(5) << 8
                    );
                    break;
                case < 6:
                    expected.Remove(name);
                    package.DeleteFile(name);
                    break;
                case 6:
                    package.Flush(clean: random.Next(2) == 0);
                    // The comparison reads the package right after the flush, without reopening
                    // it, so its offsets in memory must match the new layout.
                    Assert.All(expected, file => Assert.Equal(file.Value, Read(package, file.Key)));
                    break;
                default:
                    package.Close();
                    Reopen();
                    Assert.All(expected, file => Assert.Equal(file.Value, Read(package, file.Key)));
                    break;
            }
            // Names are compared after each step, so pending changes must show in List before they
            // are flushed.
            Assert.Equal(expected.Keys.Order(), package.List().Select(path => path.GetValue()).Order());
        }
        // No temporary file of a flush may be left beside the package.
        Assert.Equal([PackagePath], Directory.GetFiles(_folder.Path));

        void Reopen()
        {
            // File.Open shares the file with nobody by default, so a second Reopen works only if
            // Close has released the stream.
            if (fromStream)
                package.Open(File.Open(PackagePath, FileMode.Open));
            else
                package.Open(PackagePath);
        }
    }

    [Fact]
    public void A_damaged_package_gives_errors_of_the_file_system()
    {
        // One file for each codec number from 0 to 4, with names of twenty equal letters: d, h, l,
        // p and t. The compressed ones hold 200 repeated letters, so that compression makes them
        // smaller and is kept.
        using (var package = PackageVirtualFileSystem.CreatePackage(PackagePath))
            for (int codec = 0; codec <= 4; codec++)
                package.AddStream(new string((char)('d' + codec * 4), 20), Text(new('a', codec == 0 ? 3 : 200)), 0, 0, codec << 8);
        foreach (byte[] bytes in Damaged(File.ReadAllBytes(PackagePath)))
        {
            // Opening, listing and reading each file all run inside the call, so that damage is
            // met wherever it first shows.
            var error = FailureOf(() =>
            {
                using var package = Open(bytes);
                package.List().ForEach(name => Read(package, name));
            });
            // An unknown codec or scrambler, a list that ends inside a length and a name listed twice have the platform's errors.
            bool expected =
                error is null or FileSystemException or ArgumentOutOfRangeException { ParamName: "type" } or EndOfStreamException;
            Assert.True(expected || error is ArgumentException && error.Message.Contains("same key"), $"{error}");
        }
    }

    [Fact]
    public void Workers_read_large_and_small_files_from_one_stream()
    {
        // One file of 9 MiB comes first, then twenty from 9,000 to 180,000 bytes. Below, even
        // indexes are compressed and odd ones are not.
        byte[][] files = [Compressible(9 << 20), .. Enumerable.Range(1, 20).Select(i => Compressible(i * 9000, i))];
        using (var created = PackageVirtualFileSystem.CreatePackage(PackagePath))
            for (int i = 0; i < files.Length; i++)
                created.AddStream($"{i}", new MemoryStream(files[i]), BlockEncryptXor, i, i % 2 == 0 ? BlockCompressZLIB : 0);
        using var package = Open(File.ReadAllBytes(PackagePath));
        // All requests start before any is awaited, so their reads overlap on the single memory
        // stream beneath the package.
        var requests = package.List().ConvertAll(package.GetReadonlyStreamAsync);
        Await(() => requests.TrueForAll(request => request.IsDone));
        // Matching by index relies on List giving names in the order they were added.
        Assert.All(requests, (request, i) => Assert.True(files[i].SequenceEqual(request.Stream!.ReadAllBytes())));

        var stream = requests[0].Stream!;
        requests.ForEach(request => request.Dispose());
        // The request owns its stream: disposing the request closes it.
        Assert.Throws<PackageStreamClosedException>(stream.ReadAllBytes);
    }

    [Fact]
    public void A_failed_flush_can_be_tried_again()
    {
        using var package = PackageVirtualFileSystem.CreatePackage(PackagePath);
        package.AddStream("a.txt", Text("hi"), BlockEncryptXor, 0x0102030405060708, 0);
        // Only the third report throws. The count goes on in the second flush, which therefore
        // runs through, and the pending file must still be there for it.
        int reports = 0;
        package.OnProgress += (_, _, _) => _ = ++reports == 3 ? throw new IOException() : 0;
        Assert.Throws<IOException>(() => package.Flush());
        package.Flush();
        Assert.Equal(Hex(OneFile), File.ReadAllBytes(PackagePath));
    }

    [Fact]
    public void A_flush_that_fails_at_any_step_leaves_the_old_package()
    {
        File.WriteAllBytes(PackagePath, Hex(OneFile));
        using var package = new PackageVirtualFileSystem();
        package.Open(PackagePath);
        package.AddStream("b", Text("second"));
        // The callback throws when the countdown reaches zero. After the loop it stands at 0, so
        // the last flush counts on from -1 and is not interrupted.
        int stepsLeft = 0;
        package.OnProgress += (_, _, _) => _ = --stepsLeft == 0 ? throw new IOException() : 0;
        for (int step = 1; step <= 10; step++)
        {
            stepsLeft = step;
            Assert.Throws<IOException>(() => package.Flush());
            // The file on disk stays the old one after each failure, while "b" remains pending for
            // the next attempt.
            Assert.Equal(Hex(OneFile), File.ReadAllBytes(PackagePath));
        }
        package.Flush();
        Assert.Equal(["a.txt", "b"], Open(File.ReadAllBytes(PackagePath)).List());
        Assert.Equal([PackagePath], Directory.GetFiles(_folder.Path));
    }

    [Fact]
    public void A_rewritten_package_keeps_its_permissions_and_the_link_to_it()
    {
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode Private = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.WriteAllBytes(PackagePath, TwoFiles());
        File.SetUnixFileMode(PackagePath, Private);
        // The link target is relative to the folder of the link. Replacing the link instead of the
        // file behind it would leave a.txt in p.vpk and fail the list check.
        File.CreateSymbolicLink(_folder["link.vpk"], "p.vpk");
        using var package = new PackageVirtualFileSystem();
        package.Open(_folder["link.vpk"]);
        package.DeleteFile("a.txt");
        package.Flush(clean: true);
        Assert.Equal(["b"], Open(File.ReadAllBytes(PackagePath)).List());
        Assert.Equal(Private, File.GetUnixFileMode(PackagePath));
    }

    [Fact]
    public void A_failed_clean_flush_of_a_stream_never_serves_wrong_bytes()
    {
        byte[] bytes = TwoFiles();
        // Open wraps this very array in a stream that cannot grow, so the larger package does not
        // fit, and any partial write would show in bytes.
        var tooSmall = Open(bytes);
        tooSmall.DeleteFile("a.txt");
        tooSmall.AddStream("large", new MemoryStream(Noise(200_000)));
        Assert.Throws<NotSupportedException>(() => tooSmall.Flush(clean: true));
        Assert.Equal(TwoFiles(), bytes);

        using var torn = new PackageVirtualFileSystem();
        torn.Open(new TearingStream(bytes));
        torn.DeleteFile("a.txt");
        Assert.Throws<IOException>(() => torn.Flush(clean: true));
        // After a write broken halfway, the contents may be partly moved. The package counts as
        // closed from then on, so a read throws and does not return mixed bytes.
        Assert.Throws<FileSystemNotOpenedException>(() => Read(torn, "b"));
    }

    [Fact]
    public void Misuse_is_refused()
    {
        using var package = Open(Hex(OneFile));
        Assert.Equal("a.txt already exist.", Assert.Throws<FileAlreadyExistException>(() => package.AddStream("a.txt", Text(""))).Message);
        Assert.Equal("b", Assert.Throws<PackageFileSystemFileNotFoundException>(() => package.GetStream("b")).Message);
        Assert.Throws<FileSystemNotSupportedException>(() => package.GetStream("a.txt", FileMode.Create));
        Assert.Throws<FileSystemAlreadyOpenedException>(() => package.Open(PackagePath));

        // A package closed without any file cannot be opened again. The failed Open leaves the
        // object closed, which is why Close throws after it.
        PackageVirtualFileSystem.CreatePackage(PackagePath).Close();
        using var empty = new PackageVirtualFileSystem();
        Assert.Throws<PackageFileSystemHeaderDataErrorException>(() => empty.Open(PackagePath));
        Assert.Throws<FileSystemNotOpenedException>(empty.Close);
    }

    [Fact]
    public void A_directory_is_packed_and_unpacked()
    {
        _folder.Write("in/a.txt", new('a', 500));
        _folder.Write("in/sub/empty", "");
        var steps = new List<ProcessState>();
        PackageVirtualFileOperator.CreatePackage(_folder["in"], PackagePath, onProgress: (state, _, _) => steps.Add(state));
        Assert.Equal([0, 0, 1, 1, 3, 3, 3, 2, 2, 2], steps.Select(state => (int)state));
        Assert.Throws<FileAlreadyExistException>(() => PackageVirtualFileOperator.CreatePackage(_folder["in"], PackagePath));
        PackageVirtualFileOperator.CreatePackage(_folder["in"], PackagePath, force: true);
        var block = Open(File.ReadAllBytes(PackagePath)).GetBlockInfo("a.txt");
        // 0x1101 joins the xor flag 0x1000, codec 1 and the bit 1 that the entries in OneFile
        // carry too.
        Assert.Equal((0x1101, PackageSettings.Load().DefaultKey), (block.Flags, block.EncryptKey));
        Assert.NotEqual(0, block.EncryptKey);

        // An existing target file stops extraction unless force is given. The packed version is
        // empty, so the final comparison also proves that the old text is gone.
        _folder.Write("out/sub/empty", "in the way");
        Assert.Throws<FileAlreadyExistException>(() => PackageVirtualFileOperator.ExtractPackage(PackagePath, _folder["out"]));
        PackageVirtualFileOperator.ExtractPackage(PackagePath, _folder["out"], force: true);
        Assert.Equal(TempFolder.Files(_folder["in"]), TempFolder.Files(_folder["out"]));
    }

    /// <summary>
    /// "../out2/evil" resolves to a path that begins with the same letters as the destination
    /// "out", so comparing bare string prefixes would let it through.
    /// </summary>
    [Theory]
    [InlineData("../evil")]
    [InlineData(@"sub\..\..\evil")]
    [InlineData("../out2/evil")]
    [InlineData("nul\0")]
    [InlineData("")]
    [InlineData("folder/")]
    public void Nothing_is_extracted_when_a_name_leaves_the_destination(string name)
    {
        using (var package = PackageVirtualFileSystem.CreatePackage(PackagePath))
        {
            package.AddStream("good", Text("1"));
            package.AddStream(name, Text("2"));
        }
        Directory.CreateDirectory(_folder["out"]);
        Assert.Throws<PackageFileNameException>(() => PackageVirtualFileOperator.ExtractPackage(PackagePath, _folder["out"], force: true));
        // "good" comes before the bad name, yet it must not be written either: names have to be
        // checked before the first file is created, and force does not lift this.
        Assert.Equal(["p.vpk"], TempFolder.Files(_folder.Path).Keys);
    }

    private static byte[] TwoFiles()
    {
        // This stream can grow, unlike one made over an array. It is handed over positioned at its
        // end, and ToArray still works after the package has closed it.
        var stream = new MemoryStream();
        stream.Write(Hex(OneFile));
        using (var package = new PackageVirtualFileSystem())
        {
            package.Open(stream);
            package.AddStream("b", Text("second"));
        }
        return stream.ToArray();
    }

    /// <summary>
    /// The stream uses the caller's array itself, so flushes change that array and cannot exceed
    /// its length.
    /// </summary>
    private static PackageVirtualFileSystem Open(byte[] bytes)
    {
        var package = new PackageVirtualFileSystem();
        package.Open(new MemoryStream(bytes));
        return package;
    }

    private static byte[] Read(IVirtualFileSystem package, VFSPath name)
    {
        using var stream = package.GetStream(name);
        return stream.ReadAllBytes();
    }

    /// <summary>Fails in the middle of a write.</summary>
    private sealed class TearingStream(byte[] bytes) : MemoryStream(bytes)
    {
        public override void Write(byte[] buffer, int offset, int count)
        {
            // Half of the data arrives before the error. Span writes also end up here, because
            // MemoryStream sends them to this overload in derived classes.
            base.Write(buffer, offset, count / 2);
            throw new IOException();
        }
    }
}
