using System.Text;
using Ostrel.Core.Crypto;
using Ostrel.Core.Extensions;
using Ostrel.Core.FileReaders;
using Ostrel.Core.Utils;

namespace Tests.Framework;

public class UtilsTests
{
    [Fact]
    public void Paths_change_between_the_folders_of_the_program()
    {
        using var loop = new TestLoop();
        string user = loop.World.Services.UserFolder;
        Assert.Equal("a/b/c.txt", PathUtils.Combine(@"a\b", "c.txt"));
        Assert.Equal(@"a\b", PathUtils.Combine([@"a\b"]));
        Assert.Equal(
            "Assets/Bundles/X.png",
            PathUtils.AbsolutePathToRelativeProjectPath(PathUtils.RelativeProjectPathToAbsolutePath("Assets/Bundles/X.png"))
        );
        Assert.Equal("bundles/ui/x", PathUtils.GetBundleName("Bundles/UI/X.png"));
        Assert.Equal(
            "Bundles",
            PathUtils.RelativeProjectPathToRelativeDataPath(PathUtils.RelativeDataPathToRelativeProjectPath("Bundles"))
        );
        Assert.True(PathUtils.IsFileInPersistentDataPath(user + "/logs/a.log"));
        Assert.False(PathUtils.IsFileInPersistentDataPath(user + "2/a.log"), "a neighbour");
    }

    [Fact]
    public void Digests_and_hexadecimal_texts()
    {
        byte[] abc = "abc".ToUtf8ByteArray();
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", MessageDigestUtils.MD5(abc));
        Assert.Equal("900150983CD24FB0D6963F7D28E17F72", MessageDigestUtils.MD5b(new MemoryStream(abc)).ToHex());
        Assert.Equal([10, 255], "0aFF".HexToBytes());
        Assert.Throws<ArgumentException>(() => "0aF".HexToBytes());
        Assert.Throws<FormatException>(() => "0x".HexToBytes());
    }

    [Fact]
    public void Enumerations_by_place_and_exact_name()
    {
        Assert.Equal(2, EnumUtils.EnumIndex<FileMode>((int)FileMode.Open));
        Assert.Equal(-1, EnumUtils.EnumIndex<FileMode>(99));
        Assert.Equal(FileMode.Open, EnumUtils.FromString<FileMode>("Open"));
        foreach (string wrong in new[] { "open", "3", "Open,Create" })
            Assert.Throws<InvalidOperationException>(() => EnumUtils.FromString<FileMode>(wrong));
    }

    [Fact]
    public void An_array_is_walked_first_dimension_first()
    {
        var seen = new List<string>();
        new int[2, 3].ForEach((_, at) => seen.Add(string.Join(',', at)));
        Assert.Equal(["0,0", "1,0", "0,1", "1,1", "0,2", "1,2"], seen);
        new int[2, 0].ForEach((_, _) => Assert.Fail("nothing to visit"));
    }

    /// <summary>Answers with one byte at a time, as a network may.</summary>
    private sealed class Trickle(byte[] bytes) : MemoryStream(bytes)
    {
        public override int Read(byte[] buffer, int offset, int count) => base.Read(buffer, offset, Math.Min(count, 1));

        public override int Read(Span<byte> buffer) => base.Read(buffer[..Math.Min(buffer.Length, 1)]);
    }

    [Fact]
    public void A_stream_is_copied_to_the_wanted_size_or_not_at_all()
    {
        var target = new MemoryStream();
        new Trickle([1, 2, 3, 4]).BufferedCopyTo(target, 3);
        Assert.Equal([1, 2, 3], target.ToArray());
        var error = Assert.Throws<InvalidDataException>(() => new Trickle([1, 2]).BufferedCopyTo(target, 3));
        Assert.Equal("size expected: 3, got: 2", error.Message);
        Assert.Equal(3, target.Length);
    }

    [Fact]
    public void A_repeating_key_hides_and_shows_again()
    {
        byte[] key = [1, 2, 4, 99],
            plain = [0, 0, 0, 0, 0, 0, 7],
            hidden = new byte[7];
        var service = CryptoService.CreateCryptoService(CryptoType.Xor);
        service.Encrypt(plain, hidden, key, 3);
        Assert.Equal([1, 2, 4, 1, 2, 4, 6], hidden);
        var shown = new MemoryStream();
        service.Decrypt(new Trickle(hidden), shown, key, 3);
        Assert.Equal(plain, shown.ToArray());
        CryptoService.DestroyCryptoService(service);
        Assert.Throws<ArgumentOutOfRangeException>(() => CryptoService.CreateCryptoService((CryptoType)7));
    }

    [Fact]
    public void Files_come_from_the_users_folder_or_from_the_program()
    {
        using var loop = new TestLoop();
        string path = PathUtils.Combine(PathUtils.PersistentDataPath, "note.txt");
        File.WriteAllBytes(path, Encoding.UTF8.GetBytes("hello"));
        var service = CryptoService.CreateCryptoService(CryptoType.Xor);
        var reader = new FileReaderAsync(service, [32], 1);
        Assert.Equal("hello", reader.ReadAllText(path));
        Assert.Equal("HELLO", reader.ReadAllBytes(path).ToStr());

        var request = (FileReaderRequest)reader.ReadAllBytesAsync(path);
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, 5000));
        Assert.Equal("HELLO", request.GetBytes()!.ToStr());

        Assert.Throws<FileNotFoundException>(() => reader.ReadAllBytesAsync(path + "2"));
        Assert.False(reader.FileExist(Path.GetTempPath()), "no way out of the program's data");
    }
}
