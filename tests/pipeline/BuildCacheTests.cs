using ContentBuild;

namespace Tests.Pipeline;

public sealed class BuildCacheTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("made").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_file_is_made_once_and_never_stands_there_half_written()
    {
        var files = new BuildCache(_folder, ".made");
        Assert.Throws<IOException>(() =>
            files.Get(
                "a",
                stream =>
                {
                    stream.WriteByte(1);
                    throw new IOException();
                }
            )
        );
        Assert.False(File.Exists(files.PathOf("a")));

        files.Get("a", stream => stream.WriteByte(2));
        files.Get("a", _ => Assert.Fail("made twice"));
        Assert.Equal([2], File.ReadAllBytes(files.PathOf("a")));
    }
}
