/*
 * Checks on real folders that damaged content is refused and that the data folder is closed to
 * other users; each test gets a temporary folder of its own, deleted afterwards.
 */
using Desktop;
using GameEngine;

namespace Tests.Desktop;

public sealed class FolderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(0)]
    [InlineData(.5)]
    [InlineData(1)] // an intact pack without its pages
    public void Content_that_is_cut_short_is_refused(double part)
    {
        // The complete content must pass first, or a refusal below would prove nothing.
        ContentPack.OpenChecked(BuiltContent.Folder);
        byte[] pack = File.ReadAllBytes(Path.Combine(BuiltContent.Folder, ContentFormat.IndexFile));
        // Copies only the index, cut to the given part: 0 leaves an empty file.
        File.WriteAllBytes(Path.Combine(_folder, ContentFormat.IndexFile), pack[..(int)(pack.Length * part)]);
        Assert.Throws<InvalidDataException>(() => ContentPack.OpenChecked(_folder));
    }

    [Fact]
    public void Only_the_user_can_enter_the_data_folder()
    {
        string data = Folders.MakePrivate(Path.Combine(_folder, "game"));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(data));
    }
}
