/*
 * Covers the virtual file systems: paths, pooled buffers, plain directories, packages, and the
 * managers that search several mounted sources for a file. Most tests write real files into a
 * temporary folder and mount it or a package made from it. Reads that run on a worker return
 * requests, which the tests wait on before looking at the result. Two tests also start a loop with
 * content, because the data shipped with the program are reached through it.
 */
using GameEngine;
using Ostrel.Core.FileReaders;
using Ostrel.Core.FileSystems;
using Ostrel.Core.Utils;
using static Tests.Framework.Storage.Samples;
using ShippedManager = Ostrel.Core.FileSystems.StreamingAssets.FileSystemManager;

namespace Tests.Framework.Storage;

public sealed class FileSystemTests : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Paths_are_taken_apart_and_joined()
    {
        VFSPath path = @"a\b/c.VPK";
        // Counts drop parts from the front for SkipBase and from the end for SkipParent. A count
        // of 3 would drop all three parts, and then the whole path is returned.
        Assert.Equal(["a/b/c.VPK", "b/c.VPK", "c.VPK", "a/b/c.VPK"], Enumerable.Range(0, 4).Select(path.SkipBase));
        Assert.Equal(["a/b/c.VPK", "a/b", "a", "a/b/c.VPK"], Enumerable.Range(0, 4).Select(path.SkipParent));
        Assert.Equal(("a/b", "c.VPK", ".VPK"), (path.GetDirectoryName(), path.GetFileName(), path.GetExtension()));
        Assert.Equal(["/", ""], new VFSPath[] { "/a", "a" }.Select(p => p.GetDirectoryName()));
        // Joining puts exactly one slash between the two sides, even after an empty left side,
        // which makes the result start with a slash.
        Assert.Equal(["d/x", "d/x", "/x"], new VFSPath[] { "d", "d/", "" }.Select(p => p + "x"));
        // A drive counts as absolute only with a slash behind it.
        Assert.Equal([true, true, false, false], new VFSPath[] { "/a", "c:/a", "c:", "a/b" }.Select(p => p.IsAbsolute()));
        Assert.Equal("b/c.VPK", path.GetRelative("a/").GetValue());
        Assert.Equal("source: a/b/c.VPK, target: b", Assert.Throws<PathNotRelativeException>(() => path.GetRelative("b")).Message);
        // A path made from a null string is not equal to the default value, so the two cannot
        // stand in for each other.
        Assert.True((VFSPath)(string?)null != default(VFSPath));
    }

    [Fact]
    public void The_buffer_pool_keeps_a_few_buffers_of_four_sizes()
    {
        var pool = new BufferPool();
        // A size is rounded up to the next one the pool keeps: one byte over 128 KiB gives 512
        // KiB. Above 4 MiB the buffer has exactly the size asked for.
        Assert.Equal(
            [512 << 10, 4 << 20, (4 << 20) + 1],
            new[] { (128 << 10) + 1, 4 << 20, (4 << 20) + 1 }.Select(size => pool.Rent(size).Length)
        );
        // Eight small buffers come in the pooled size of 128 KiB; the ninth has just the 5 bytes
        // requested.
        byte[][] small = Enumerable.Range(0, 9).Select(_ => pool.Rent(5)).ToArray();
        Assert.Equal((128 << 10, 5), (small[7].Length, small[8].Length));
        small[0][0] = 1;
        pool.Return(small[0], clearArray: true);
        // This one is not of a pooled size, so returning it does not put it up for rent: the next
        // request gets the first buffer, now cleared.
        pool.Return(small[8]);
        Assert.Same(small[0], pool.Rent(0));
        Assert.Equal(0, small[0][0]);
    }

    [Fact]
    public void A_directory_lists_and_reads_its_files()
    {
        _folder.Write("a/empty", "");
        _folder.Write("z.txt", "\uFEFFtext");
        using var directory = new StandardVirtualFileSystem();
        Assert.Throws<DirectoryNotFoundException>(() => directory.Open(_folder["none"]));
        directory.Open(_folder.Path);
        // Files of the folder itself are listed before those of its subfolders.
        Assert.Equal(["z.txt", "a/empty"], directory.List());
        // The name belongs to a folder, which does not count as a file.
        Assert.Equal("File not found: /a", Assert.Throws<FileNotFoundException>(() => directory.GetStream("a")).Message);

        long size = 0;
        directory.OnGetStream += (_, _, original, _) => size = original;
        using var stream = directory.GetStream("z.txt");
        // The mark at the start takes three bytes in UTF-8, so 3 + 4 = 7 are on disk, but it is
        // left out of the text. Reading twice gives the same text, so the position has to be reset
        // between reads.
        Assert.Equal(("text", "text", 7), (stream.ReadAllText(), stream.ReadAllText(), size));

        using var request = directory.GetReadonlyStreamAsync("a/empty");
        Await(() => request.IsDone);
        Assert.Empty(request.Stream!.ReadAllBytes());
    }

    [Fact]
    public void A_request_disposed_before_its_worker_ends_has_no_stream()
    {
        // The stream holds the worker inside its copy, which ensures that Dispose comes first. The
        // request is done only when the worker ends, and then offers no stream.
        var file = new HeldStream();
        var request = new StandardReadonlyVirtualFileStreamRequest(file);
        request.Dispose();
        Assert.False(request.IsDone);
        file.Go.Set();
        Await(() => request.IsDone);
        Assert.Null(request.Stream);
    }

    [Fact]
    public void The_first_mounted_holder_serves_a_file()
    {
        _folder.Write("one/shared", "one");
        _folder.Write("two/shared", "two");
        _folder.Write("two/own", "packed");
        PackageVirtualFileOperator.CreatePackage(_folder["two"], _folder["two.vpk"]);
        var manager = new FileSystemManager();
        manager.Create();
        var one = manager.AddFileSystem(_folder["one"]);
        var two = manager.AddFileSystem(_folder["two.vpk"]);
        // For a missing file the text is empty while the bytes are null, so only the bytes tell a
        // missing file from an empty one.
        Assert.Equal(("one", "packed", ""), (manager.ReadAllText("shared"), manager.ReadAllText("own"), manager.ReadAllText("none")));
        Assert.Null(manager.ReadAllBytes("none"));

        // Adding a source again puts it at the end, so the package now comes first and serves the
        // shared file.
        manager.RemoveFileSystem(one);
        manager.AddFileSystem(one);
        Assert.Equal([two, one], manager);
        using var text = manager.ReadAllTextAsync("shared");
        Await(() => text.IsDone);
        Assert.Equal("two", text.Value);

        using var log = new LogRecorder();
        // With the package gone the read fails on the worker. The request still finishes, with a
        // null value and one line in the log, and throws nothing to the caller.
        File.Delete(_folder["two.vpk"]);
        using var failed = manager.ReadAllBytesAsync("own");
        Await(() => failed.IsDone);
        Assert.Null(failed.Value);
        Assert.StartsWith("Error VirtualFileSystem: Exception occurred while reading: own", Assert.Single(log.Lines));

        manager.Destroy();
        // Destroying the manager also closes the sources mounted in it. A source used directly
        // then throws, whereas the manager just finds nothing.
        Assert.Throws<FileSystemNotOpenedException>(() => two.Exist("own"));
        Assert.Null(manager.GetStream("shared"));
    }

    [Fact]
    public void The_data_of_the_program_are_mounted_read_only()
    {
        _folder.Write("in/a.txt", "packed");
        PackageVirtualFileOperator.CreatePackage(_folder["in"], _folder["p.vpk"]);
        var pack = ContentPack.Open(BuiltContent.Folder).With("Extra/p.VPK", File.ReadAllBytes(_folder["p.vpk"]));
        using var loop = new TestLoop(content: true, pack: pack);
        var manager = new ShippedManager();
        manager.Create();
        VFSPath root = PathUtils.StreamingAssetsPath;

        // The cast succeeds only if the path was recognised as a package, which must work with the
        // extension in capitals too.
        var package = (IPackageVirtualFileSystem)manager.AddFileSystem(root + "Extra/p.VPK");
        Assert.Equal("packed", manager.ReadAllText("a.txt"));
        Assert.Throws<FileSystemNotSupportedException>(() => package.DeleteFile("a.txt"));

        // A folder has to match as a whole: the beginning of its name is not enough.
        Assert.Throws<DirectoryNotFoundException>(() => manager.AddFileSystem(root + "Gam"));
        var game = manager.AddFileSystem(root + "Game");
        // The same file can now be reached through both mounts, by its short name in Game and by
        // the longer one from the root.
        manager.AddFileSystem(root);
        Assert.Contains("frameRate", manager.ReadAllText("GameSettings.json"));
        Assert.Contains("frameRate", manager.GetReadonlyStreamAsync("Game/GameSettings.json")!.Stream!.ReadAllText());

        using var log = new LogRecorder();
        loop.ExpectErrors();
        // Requests for shipped data are done when they are returned, so nothing is awaited here. A
        // missing file gives a null stream and a log entry.
        Assert.True(game.GetReadonlyStreamAsync("none") is { IsDone: true, Stream: null });
        Assert.Contains(log.Lines, line => line.Contains("Error occurred while reading file"));
    }

    [Fact]
    public void The_file_reader_finds_entries_of_the_pack_and_nothing_outside()
    {
        using var loop = new TestLoop(content: true);
        var reader = new FileReader();
        Assert.Contains("assetsVersion", reader.ReadAllText(PathUtils.RelativeStreamingAssetsPathToAbsolutePath("Game/GameVersion.json")));
        _folder.Write("secret", "x");
        foreach (string folder in (string[])[PathUtils.StreamingAssetsPath, PathUtils.PersistentDataPath])
        {
            // The path begins inside the folder and climbs out of it to a file that does exist, so
            // a refusal must come from where it lies and not from its absence.
            string outside = Path.Join(folder, Path.GetRelativePath(folder, _folder["secret"]));
            Assert.False(reader.FileExist(outside));
            Assert.Throws<FileNotFoundException>(() => reader.ReadAllBytes(outside));
        }
    }

    private sealed class HeldStream : MemoryStream
    {
        public ManualResetEventSlim Go { get; } = new();

        /// <summary>
        /// Waits for the signal and copies nothing, so the test decides when the worker goes on.
        /// </summary>
        public override void CopyTo(Stream destination, int bufferSize) => Go.Wait();
    }
}
