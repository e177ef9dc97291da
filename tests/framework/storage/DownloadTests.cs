/*
 * Downloads files from a local server through a DownloadManager and follows its events. The
 * constructor fills the server and turns each event into a line of _events, labelled with the user
 * data of the task. Nothing moves until the loop is stepped, so the tests queue their tasks first
 * and then step until a condition holds. The file named slow stops halfway, which keeps a transfer
 * open for as long as a test needs it.
 */
using Ostrel.Core.Download;

namespace Tests.Framework.Storage;

public sealed class DownloadTests : IDisposable
{
    private readonly FileServer _server = new();
    private readonly TempFolder _folder = new();
    private readonly TestLoop _loop = new();
    private readonly DownloadManager _manager = DownloadManager.Create("Downloads");
    private readonly List<string> _events = [];

    public DownloadTests()
    {
        _server.Files["file"] = "content";
        _server.Files["slow"] = new('x', 4000);
        _server.Stalls = "slow";
        // With 0 the stalled transfers stay open; only the test for timeouts sets a limit.
        _manager.Timeout = 0;
        _manager.DownloadStart += e => _events.Add($"start {e.UserData}");
        _manager.DownloadSuccess += e => _events.Add($"done {e.UserData} {e.DownloadedSize}/{e.TotalSize}");
        _manager.DownloadFailure += e => _events.Add($"failed {e.UserData}");
    }

    public void Dispose()
    {
        // The loop that drives the downloads ends before the server and the folder they use.
        _loop.Dispose();
        _server.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Three_run_at_once_and_the_others_wait_in_order()
    {
        DownloadTask[] tasks = [Add("slow", "1"), Add("slow", "2"), Add("slow", "3"), Add("file", "4"), Add("file", "sub/5")];
        Assert.Empty(_events);
        _loop.Step(5);
        Assert.Equal(["start 1", "start 2", "start 3"], _events);

        // Removing a waiting task takes it out of the queue, and removing a running one frees its
        // place. So 5 starts next, and neither removal causes an event.
        _manager.RemoveDownload(tasks[3].SerialId);
        _manager.RemoveDownload(tasks[1].SerialId);
        _loop.StepUntil(() => _events.Count == 5);
        Assert.Equal(["start sub/5", "done sub/5 7/7"], _events[3..]);
        Assert.Equal("content", File.ReadAllText(_folder["sub/5"]));
        Assert.Same(tasks[0], _manager.GetDownload(tasks[0].SerialId));
        Assert.Null(_manager.GetDownload(tasks[1].SerialId));
    }

    [Fact]
    public void Each_failure_is_reported_once_and_the_manager_goes_to_sleep()
    {
        _server.Breaks = "file";
        _folder.Write("plain", "kept");
        // Four causes of failure follow: a name the server lacks, a connection cut halfway, a
        // target below something that is a file, and an address that is none. The file already at
        // the first target must survive.
        Add("missing", "plain");
        Add("file", "short");
        Add("file", "plain/below");
        _manager.AddDownload(_folder["x"], "no address", "address");
        // The manager disables itself once no task is left. Failures may arrive in any order, so
        // they are sorted before the comparison.
        _loop.StepUntil(() => !_manager.Enabled);
        Assert.Equal(
            ["failed address", "failed plain", "failed plain/below", "failed short"],
            _events.Where(e => !e.StartsWith("start")).Order()
        );
        Assert.Equal("kept", File.ReadAllText(_folder["plain"]));
    }

    [Fact]
    public void A_silent_transfer_times_out_but_not_during_a_pause()
    {
        var task = Add("slow", "1");
        DownloadEventArgs last = default;
        task.DownloadUpdate += e => last = e;
        task.DownloadFailure += e => last = e;
        // The server sends 2000 of 4000 bytes and then falls silent, so progress stays at one
        // half.
        _loop.StepUntil(() => last.Progress == 0.5f);
        _loop.StepUntil(() => _manager.Speed > 0);
        Assert.InRange(_manager.Speed, 1900, 2001);

        _manager.Timeout = 30;
        _manager.Pause();
        // Sixty seconds are twice the limit, but paused time does not count. After resuming, 28
        // seconds are still too few, and two more reach the 30.
        _loop.Seconds(60, step: 1);
        Assert.Equal(0, _manager.Speed);
        _manager.Resume();
        _loop.Seconds(28, step: 1);
        Assert.Null(last.Error);
        _loop.Seconds(2, step: 1);
        Assert.Equal("Download file Timeout.", last.Error);
    }

    /// <summary>
    /// 1536 bytes are 1.5 KB and 2097152 are 2 MB. The expected texts are formatted here as well,
    /// so the decimal sign matches the culture of the machine.
    /// </summary>
    [Fact]
    public void Speeds_are_written_in_two_units() =>
        Assert.Equal(
            [$"{0.0:0.0}KB/s", $"{1.5}KB/s", $"{2.0:0.0}MB/s"],
            new float[] { 0, 1536, 2097152 }.Select(DownloadManager.FormatSpeed)
        );

    /// <summary>
    /// The target serves both as the path in the folder and as the user data that labels the
    /// events.
    /// </summary>
    private DownloadTask Add(string name, string target) => _manager.AddDownload(_folder[target], $"{_server.Url}/{name}", target);
}
