/*
 * Tests the patcher's whole cycle against a local file server: check the version, fetch the
 * manifest, download changes, verify them and record the new version. Publish sets what the server
 * offers and remembers it, Check makes a fresh patcher and looks for an update, Outcome runs one
 * action until a concluding event, and AssertInstalled compares the folder with the last
 * publication. Server faults must be set after Publish, which clears them. The tests share the
 * options object and the event list, which Outcome empties before each action.
 */
using System.Text;
using System.Text.Json;
using GameEngine;
using Ostrel.Core.Patch;
using Ostrel.Core.Utils;
using static Ostrel.Core.Patch.UpdateEvent;
using static Ostrel.Core.Patch.UpdateEvent.EventCode;

namespace Tests.Framework.Storage;

public sealed class PatcherTests : IDisposable
{
    private readonly FileServer _server = new();
    private readonly LogRecorder _log = new();
    private readonly List<UpdateEvent> _events = [];
    private readonly TestLoop _loop;
    private readonly PatchOptions _options;
    /// <summary>
    /// Name and text of each file in the last publication, which AssertInstalled expects on disk.
    /// </summary>
    private Dictionary<string, string> _published = [];
    private PatcherV1 _patcher = null!;

    public PatcherTests()
    {
        // These files play the part of those shipped with the program. Tests choose one through
        // versionFilename to act as a same, newer or unreadable program version.
        var shipped = ContentPack
            .Empty.With("version.json", """{"engineVersion":"1.0.0","assetsVersion":"1.0.0"}"""u8.ToArray())
            .With("newer.json", """{"engineVersion":"2.0.0"}"""u8.ToArray())
            .With("broken.json", "{"u8.ToArray());
        _loop = new(contentFolder: "/shipped", pack: shipped);
        _loop.ExpectErrors();
        _options = new()
        {
            cdnUrl = _server.Url,
            cdnDir = "cdn",
            storagePath = $"{PathUtils.PersistentDataPath}/patch",
            versionFilename = "version.json",
            manifestFilename = "manifest.json",
        };
    }

    private IEnumerable<EventCode> Codes => _events.Select(e => e.Code);
    /// <summary>
    /// name[4..] cuts off "cdn/". Sorting makes the result independent of the order in which
    /// downloads were requested.
    /// </summary>
    private IEnumerable<string> FetchedFiles => _server.Requests.Where(name => !name.EndsWith(".json")).Select(name => name[4..]).Order();

    public void Dispose()
    {
        _log.Dispose();
        _loop.Dispose();
        _server.Dispose();
    }

    // Wiping stays switched off here, so that this test would be harmless even without the guard.
    [Theory]
    [InlineData("")]
    [InlineData(" ")]
    [InlineData("/")]
    [InlineData(@"\")]
    [InlineData("//.")]
    [InlineData("/tmp/..")]
    public void An_empty_storage_path_or_a_root_is_refused(string path) =>
        Assert.Throws<ArgumentException>(() => new PatcherV1(new() { storagePath = path }));

    [Fact]
    public void A_folder_that_is_not_the_patchers_own_is_refused_untouched()
    {
        using var foreign = new TempFolder();
        foreign.Write("manifest.json", "{}");
        _options.deleteCacheOutOfDate = true;
        // The last two paths both resolve to the parent of the patch folder, so a check on the
        // unresolved text would miss them.
        foreach (string path in (string[])[foreign.Path, $"{_options.storagePath}/..", $"{PathUtils.PersistentDataPath}/."])
        {
            _options.storagePath = path;
            Assert.Throws<ArgumentException>(() => new PatcherV1(_options));
        }
        Assert.True(File.Exists(foreign["manifest.json"]));
    }

    [Fact]
    public void Any_name_is_fetched_and_a_file_can_replace_a_folder()
    {
        Install("1.0.1", "a/b/c=1", "kept/gone=2", "kept/x=3");
        // "a" was a folder and becomes a file, so the old tree has to go first. The last name
        // needs escaping in its URL: '#' and '?' would cut it short, and a bare %41 would be read
        // as "A".
        Install("1.0.2", "a=4", "kept/x=3", "no #1?/100%41 ü=5");
        AssertInstalled("1.0.2");
    }

    [Fact]
    public void States_that_the_server_sent_prove_no_file()
    {
        Install("1.0.1", "a=old");
        Publish("1.0.2", "a=new");
        // The planted manifest claims state 3 for "a" while the disk still holds "old". The hash
        // check catches this on the first try, and the second one installs the right text.
        string sent = _server.Files["cdn/manifest.json"].Replace("\"size\"", "\"downloadState\":3,\"size\"");
        File.WriteAllText($"{_options.storagePath}/manifest.json.tmp", sent);
        Check();
        Assert.Equal(ERROR_HASH_VALIDATION_FAILED, Outcome(_patcher.StartUpdate));
        Assert.Equal(UPDATE_FINISHED, Outcome(_patcher.StartUpdate));
        AssertInstalled("1.0.2");
    }

    [Fact]
    public void An_update_fetches_only_what_changed_after_asking()
    {
        Install("1.0.1", "same=1", "changed=2", "gone=3");
        Publish("1.0.2", "same=1", "changed=22", "sub/new=444");
        Assert.Equal(NEW_ASSETS_VERSION_FOUND, Check());
        Action? confirm = null;
        _patcher.OnUpdateConfirm = (_, go) => confirm = go;
        _patcher.StartUpdate();
        // Holding the callback stops the update at the question. The ten further steps show that
        // no download starts without an answer.
        _loop.StepUntil(() => confirm != null);
        _loop.Step(10);
        Assert.Empty(FetchedFiles);
        // Only changed files count: 2 bytes for "22" and 3 for "444".
        Assert.Equal(5UL, _patcher.TotalSize);

        Assert.Equal(UPDATE_FINISHED, Outcome(confirm!));
        AssertInstalled("1.0.2");
        Assert.Equal(["changed", "sub/new"], FetchedFiles);
        Assert.Equal(new(UPDATE_PROGRESSION, "", 1, 1, 5), _events.Last(e => e.Code == UPDATE_PROGRESSION));
        // Three files are published, but there are two hash reports, as many as files fetched.
        Assert.Equal([ASSET_UPDATED, HASH_START, HASH_PROGRESSION, HASH_PROGRESSION, UPDATE_FINISHED], Codes.TakeLast(5));
        Assert.Equal(ALREADY_UP_TO_DATE, Check());
    }

    [Fact]
    public void An_update_without_differences_or_with_deletions_only_fetches_nothing()
    {
        Install("1.0.1", "a=1", "b=2");
        Publish("1.0.2", "a=1", "b=2");
        Check();
        Outcome(_patcher.StartUpdate);
        Assert.Equal([UPDATE_FINISHED], Codes);

        Publish("1.0.3", "a=1");
        Check();
        Outcome(_patcher.StartUpdate);
        // With a deletion alone the hash phase starts but has no file to report.
        Assert.Equal([UPDATE_PROGRESSION, HASH_START, UPDATE_FINISHED], Codes);
        AssertInstalled("1.0.3");
    }

    /// <summary>
    /// "wrong" has as many letters as "right", so its size fits and only the hash gives it away.
    /// The restart rows check that progress survives in a new patcher, the others that the same
    /// patcher can try again.
    /// </summary>
    [Theory]
    [InlineData("wrong", ERROR_HASH_VALIDATION_FAILED, false)]
    [InlineData("wrong", ERROR_HASH_VALIDATION_FAILED, true)]
    [InlineData("short", ERROR_DOWNLOAD_FAILED, false)]
    [InlineData("short", ERROR_DOWNLOAD_FAILED, true)]
    [InlineData("missing", ERROR_DOWNLOAD_FAILED, false)]
    public void A_bad_file_alone_is_fetched_again_at_the_next_try(string fault, EventCode error, bool restart)
    {
        Publish("1.0.1", "good=1", "bad=right");
        if (fault == "wrong")
            _server.Files["cdn/bad"] = "wrong";
        else if (fault == "short")
            _server.Breaks = "cdn/bad";
        else
            _server.Files.Remove("cdn/bad", out _);
        Check();
        Assert.Equal(error, Outcome(_patcher.StartUpdate));
        Assert.Equal((UpdateState.FAIL_TO_UPDATE, "1.0.0"), (_patcher.UpdateState, _patcher.AssetsVersion));

        // Publishing again repairs the server and clears its request list, so the list checked
        // below covers the second try alone.
        Publish("1.0.1", "good=1", "bad=right");
        if (restart)
            Check();
        Assert.Equal(UPDATE_FINISHED, Outcome(_patcher.StartUpdate));
        Assert.Equal(["bad"], FetchedFiles);
        AssertInstalled("1.0.1");
    }

    /// <summary>
    /// Finished downloads are reused only if the same update is offered again. In the second row
    /// one changed text makes all four files be fetched, and in the third "b" is fetched although
    /// the stopped run had already stored that text.
    /// </summary>
    [Theory]
    [InlineData("1.0.2", "a=new,b=new,added=1,slow=22", "slow")] // The same update is resumed.
    [InlineData("1.0.2", "a=new,b=new,added=1,slow=other", "a,added,b,slow")] // It was published again with another file.
    [InlineData("1.0.3", "a=old,b=new,gone=1", "a,b,gone")] // The next one takes changes back.
    [InlineData("1.0.1", "a=old,b=old,gone=1", "a,b,gone")] // It was withdrawn.
    public void A_stopped_update_ends_with_the_right_files_whatever_comes_next(string version, string files, string fetched)
    {
        Install("1.0.1", "a=old", "b=old", "gone=1");
        Publish("1.0.2", "a=new", "b=new", "added=1", "slow=22");
        _server.Stalls = "cdn/slow";
        Check();
        _patcher.StartUpdate();
        // a, b and added are complete here, and slow exists on disk but is unfinished.
        _loop.StepUntil(() => Codes.Count(code => code == ASSET_UPDATED) == 3 && File.Exists($"{_options.storagePath}/slow"));
        _patcher.Stop();

        Publish(version, files.Split(','));
        // An update is found even when 1.0.1 is published again, the version installed before the
        // stop: the folder no longer matches it.
        Assert.Equal(NEW_ASSETS_VERSION_FOUND, Check());
        Assert.Equal(UPDATE_FINISHED, Outcome(_patcher.StartUpdate));
        Assert.Equal(fetched.Split(','), FetchedFiles);
        AssertInstalled(version);
    }

    [Theory]
    [InlineData(null, ERROR_DOWNLOAD_VERSION, UpdateState.UNCHECKED)]
    [InlineData("<html>", ERROR_PARSE_VERSION, UpdateState.UNCHECKED)]
    [InlineData("""{"engineVersion":"1.0.10"}""", NEW_GAME_VERSION_FOUND, UpdateState.NEED_FORCE_UPDATE)]
    [InlineData("""{"engineVersion":"1.0","assetsVersion":"9.0"}""", ALREADY_UP_TO_DATE, UpdateState.UP_TO_DATE)]
    public void The_version_file_decides_the_state(string? text, EventCode code, UpdateState state)
    {
        if (text != null)
            _server.Files["cdn/version.json"] = text;
        // The tuple is evaluated from left to right, so Check creates the patcher before its state
        // is read. In the last row, assets 9.0 are not offered because the file names engine 1.0
        // while the program has 1.0.0.
        Assert.Equal((code, state), (Check(), _patcher.UpdateState));
    }

    [Theory]
    [InlineData("../evil")]
    [InlineData("./manifest.json")]
    [InlineData("manifest.json.touched")]
    public void A_manifest_that_is_missing_or_names_a_forbidden_file_changes_nothing(string name)
    {
        Publish("1.0.1", $"{name}=1");
        Check();
        Assert.Equal(ERROR_PARSE_MANIFEST, Outcome(_patcher.StartUpdate));
        _server.Files.Clear();
        Assert.Equal(ERROR_DOWNLOAD_MANIFEST, Outcome(_patcher.StartUpdate));
        // Neither failure uses up the update: the state still allows another StartUpdate.
        Assert.Equal(UpdateState.NEED_UPDATE, _patcher.UpdateState);
        Assert.Empty(FetchedFiles);
    }

    /// <summary>
    /// The constructor does the wiping, and only for a readable, newer shipped version with the
    /// option on. Without the option the installed 1.0.0 stays in force, and an unreadable version
    /// file gives 0.0.0 and keeps the folder.
    /// </summary>
    [Theory]
    [InlineData("version.json", true, "1.0.0", true)]
    [InlineData("newer.json", false, "1.0.0", true)]
    [InlineData("newer.json", true, "2.0.0", false)]
    [InlineData("broken.json", true, "0.0.0", true)]
    public void A_new_program_wipes_the_folder_only_when_told_to(string shipped, bool wipe, string engineVersion, bool kept)
    {
        Install("1.0.1", "a=1");
        (_options.versionFilename, _options.deleteCacheOutOfDate) = (shipped, wipe);
        Assert.Equal(engineVersion, new PatcherV1(_options).EngineVersion);
        Assert.Equal(kept, Directory.EnumerateFiles(_options.storagePath).Any());
    }

    /// <param name="files">Each as "name=text".</param>
    private void Publish(string assetsVersion, params string[] files)
    {
        // Neither name nor text may contain '=', as anything after a second one is lost. Texts
        // should be ASCII, because size below counts characters while the sum is taken over UTF-8
        // bytes.
        _published = files.Select(file => file.Split('=')).ToDictionary(file => file[0], file => file[1]);
        var assets = _published.Select(file => new
        {
            fileName = file.Key,
            md5 = MessageDigestUtils.MD5(Encoding.UTF8.GetBytes(file.Value)),
            size = file.Value.Length,
        });
        // One document serves as both files, since it carries the versions and the asset list
        // together.
        _server.Files["cdn/version.json"] = _server.Files["cdn/manifest.json"] = JsonSerializer.Serialize(
            new
            {
                engineVersion = "1.0.0",
                assetsVersion,
                assets,
            }
        );
        foreach (var (name, text) in _published)
            _server.Files[$"cdn/{name}"] = text;
        _server.Stalls = _server.Breaks = null;
        _server.Requests.Clear();
    }

    private void Install(string version, params string[] files)
    {
        Publish(version, files);
        Check();
        Assert.Equal(UPDATE_FINISHED, Outcome(_patcher.StartUpdate));
    }

    /// <summary>Checks for an update with a new patcher, as after a restart.</summary>
    private EventCode Check()
    {
        // The old patcher is released before a new one works on the same folder.
        _patcher?.Release();
        _patcher = new(_options);
        _patcher.OnUpdateEvent += _events.Add;
        return Outcome(_patcher.CheckUpdate);
    }

    private EventCode Outcome(Action start)
    {
        _events.Clear();
        start();
        // Waits until the last event is not a mere progress report; an empty list does not match.
        _loop.StepUntil(() => _events is [.., { Code: not (UPDATE_PROGRESSION or ASSET_UPDATED or HASH_START or HASH_PROGRESSION) }]);
        // Logged errors are expected in these tests, but one that mentions an exception still
        // fails them.
        Assert.DoesNotContain(_loop.Errors, error => error.Contains("Exception"));
        return _events[^1].Code;
    }

    private void AssertInstalled(string version)
    {
        Assert.Equal(version, _patcher.AssetsVersion);
        // Only names ending in .json are left out, so a forgotten temporary such as
        // manifest.json.tmp makes the comparison fail.
        Assert.Equal(_published, TempFolder.Files(_options.storagePath).Where(file => !file.Key.EndsWith(".json")).ToDictionary());
    }
}
