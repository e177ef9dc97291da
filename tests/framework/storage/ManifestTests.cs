/*
 * Tests how the patch manifest is read, written and compared. Each case goes through a real
 * manifest.json in the test loop's user folder, because Parse takes a path and not text. The log
 * recorder lets the bad-input cases check that a rejected file is reported and not thrown.
 */
using System.Text;
using Ostrel.Core.Patch;

namespace Tests.Framework.Storage;

public sealed class ManifestTests : IDisposable
{
    private readonly TestLoop _loop = new();
    private readonly LogRecorder _log = new();

    private string FilePath => $"{_loop.World.Services.UserFolder}/manifest.json";

    public void Dispose()
    {
        _log.Dispose();
        _loop.Dispose();
    }

    [Fact]
    public void It_is_saved_as_compact_JSON_with_the_states()
    {
        var manifest = Parse("""{ "other": 1, "assets": [{ "size": 3, "fileName": "a/b", "md5": "x" }], "engineVersion": "2.1" }""");
        Assert.Equal(("2.1", "0.0.0"), ($"{manifest.EngineVersion}", $"{manifest.AssetsVersion}"));
        manifest.SetAssetDownloadState("a/b", DownloadState.DOWNLOADED);
        manifest.SaveToFile(FilePath);
        // The expected text starts with a byte order mark. Unknown keys such as "other" are
        // dropped, absent strings are written as empty ones, and DOWNLOADED is stored as the
        // number 2.
        Assert.Equal(
            "\uFEFF"
                + """{"buildNumber":"","engineVersion":"2.1","assetsVersion":"","cdnUrl":"","downloadUrl":"","assets":"""
                + """[{"md5":"x","fileName":"a/b","size":3,"downloadState":2}]}""",
            Encoding.UTF8.GetString(File.ReadAllBytes(FilePath))
        );
        // Parsing again into the same object must bring the saved state back.
        manifest.Parse(FilePath);
        Assert.Single(manifest.GetDownloadedAssets());
    }

    [Fact]
    public void Differences_list_changed_and_deleted_files_before_added_ones()
    {
        var installed = Parse("""{"assets":[{"fileName":"same"},{"fileName":"gone"},{"fileName":"case","md5":"a"}]}""");
        var newer = Parse("""{"assets":[{"fileName":"new"},{"fileName":"case","md5":"A"},{"fileName":"same"}]}""");
        // Sums are compared with case, so "a" against "A" counts as MODIFIED; "same" yields no
        // entry.
        Assert.Equal(["gone DELETED", "case MODIFIED", "new ADDED"], installed.GenDiff(newer).Select(d => $"{d.Key} {d.Value.diffType}"));
    }

    [Theory]
    [InlineData("{")]
    [InlineData("null")]
    [InlineData("""{"assetsVersion":"1"}""")]
    [InlineData("""{"assets":[null]}""")]
    [InlineData("""{"assets":[{"fileName":"a"},{"fileName":"a"}]}""")]
    [InlineData("""{"assets":[{"fileName":"a"},{"fileName":"/etc/a"}]}""")]
    [InlineData("""{"assets":[{"fileName":"a\\..\\..\\b"}]}""")]
    public void A_bad_file_leaves_it_empty(string json)
    {
        // The rejected files are logged as errors, which this loop has to be told to expect.
        _loop.ExpectErrors();
        var manifest = Parse(json);
        Assert.False(manifest.Loaded || manifest.VersionLoaded);
        Assert.Empty(manifest.GetAssets());
        Assert.Contains(_log.Lines, line => line.StartsWith("Error Patch: Load json failed"));
    }

    private Manifest Parse(string json)
    {
        File.WriteAllText(FilePath, json);
        var manifest = new Manifest();
        manifest.Parse(FilePath);
        return manifest;
    }
}
