/*
 * Runs the MD5 checker over a temporary folder by stepping a test loop, with its callbacks
 * recorded as strings so that order and verdicts are compared as one list.
 */
using Ostrel.Core.Patch;

namespace Tests.Framework.Storage;

public class HashCheckerTests
{
    [Fact]
    public void A_check_goes_through_all_files_and_replaces_the_one_before()
    {
        using var loop = new TestLoop();
        using var folder = new TempFolder();
        loop.ExpectErrors();
        folder.Write("a", "abc");
        var right = new AssetInfo { fileName = "a", md5 = "900150983cd24fb0d6963f7d28e17f72" };
        var events = new List<string>();
        var checker = HashChecker.Create(folder[""]);
        checker.OnCheckStarted += () => events.Add("started");
        checker.OnCheckProgress += (asset, valid) => events.Add($"{asset.fileName} {valid}");
        checker.OnCheckFinished += () => events.Add("finished");

        // This check is replaced before it reports anything: the final list holds a single
        // "started".
        checker.Check([right]);
        loop.Seconds(0.1);
        // A missing file and a wrong sum are two failures, and neither ends the run.
        checker.Check([new() { fileName = "missing" }, new() { fileName = "a", md5 = "0" }, right]);
        loop.StepUntil(() => events.Contains("finished"));
        Assert.Equal(["started", "missing False", "a False", "a True", "finished"], events);
        Assert.Equal((false, 2, 4), (checker.Valid, checker.HashFailedNum, checker.HashNum));
    }
}
