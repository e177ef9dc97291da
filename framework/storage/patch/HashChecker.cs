using System.Collections;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Ostrel.Core.Patch;

/// <summary>Compares files with the digests of their manifest entries, one after another on a worker thread. It reports on the main thread.</summary>
public sealed class HashChecker : Component
{
    private const float StartDelay = 0.2f;

    private string _storagePath = "";

    public event Action? OnCheckStarted;

    /// <summary>Raised for each file with whether it is valid.</summary>
    public event Action<AssetInfo, bool>? OnCheckProgress;
    public event Action? OnCheckFinished;

    /// <summary>No file of this check has failed so far.</summary>
    public bool Valid { get; set; }

    /// <summary>The file being hashed, counted from 1; after the last, one more than <see cref="HashTotal"/>.</summary>
    public int HashNum { get; set; }
    public int HashTotal { get; set; }
    public int HashFailedNum { get; set; }

    /// <param name="storagePath">The folder of the files, ending with "/".</param>
    public static HashChecker Create(string storagePath)
    {
        var checker = new SceneObject("HashChecker") { SurvivesSceneChanges = true }.AddComponent<HashChecker>();
        checker._storagePath = storagePath;
        return checker;
    }

    /// <summary>Starts a check. One that still runs is cancelled without a notification.</summary>
    public void Check(IReadOnlyList<AssetInfo> assets)
    {
        (Valid, HashNum, HashTotal, HashFailedNum) = (true, 0, assets.Count, 0);
        StopAllRoutines();
        StartRoutine(CO_Check(assets));
    }

    private IEnumerator CO_Check(IReadOnlyList<AssetInfo> assets)
    {
        yield return new WaitForSeconds(StartDelay);
        OnCheckStarted?.Invoke();
        Logger.Info(PatchConst.LogTag, "Validate file hash started, total count: {0}", HashTotal);
        for (HashNum++; HashNum <= HashTotal; HashNum++)
        {
            var asset = assets[HashNum - 1];
            string path = _storagePath + asset.fileName;
            var process = new HashProcess(path);
            yield return process;
            bool valid = CheckDigest(process, path, asset.md5);
            if (!valid)
                (Valid, HashFailedNum) = (false, HashFailedNum + 1);
            OnCheckProgress?.Invoke(asset, valid);
        }
        Logger.Info(PatchConst.LogTag, "Validate file hash finished, failed count: {0}, total count: {1}", HashFailedNum, HashTotal);
        yield return null;
        OnCheckFinished?.Invoke();
    }

    private static bool CheckDigest(HashProcess process, string path, string md5)
    {
        bool valid = process.Error == null && string.Equals(process.HashValue, md5, StringComparison.OrdinalIgnoreCase);
        if (valid)
            Logger.Info(PatchConst.LogTag, "Hash file succeed: {0}.", path);
        else if (process.Error != null)
            Logger.Error(PatchConst.LogTag, "Hash file failed: {0}, error: {1}", path, process.Error);
        else
            Logger.Error(
                PatchConst.LogTag,
                "Validate file hash failed, hash not match, file path: {0}, md5 desired: {1}, got: {2}",
                path,
                md5,
                process.HashValue
            );
        return valid;
    }

    /// <summary>Hashes one file on a worker thread. A routine that yields it resumes when there is a value or an error.</summary>
    public sealed class HashProcess : IKeepsWaiting
    {
        private readonly Task _work;

        public HashProcess(string path) => _work = Task.Run(() => HashStream(path));

        public string? HashValue { get; private set; }
        public Exception? Error { get; private set; }
        public bool KeepsWaiting => !_work.IsCompleted;

        public static string CalculateMd5(Stream stream) => Convert.ToHexString(MessageDigestUtils.MD5b(stream));

        private void HashStream(string path)
        {
            try
            {
                using var file = File.OpenRead(path);
                HashValue = CalculateMd5(file);
            }
            catch (Exception error)
            {
                Error = error;
            }
        }
    }
}
