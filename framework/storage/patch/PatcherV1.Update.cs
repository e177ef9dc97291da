/*
 * Turns the differences between the installed and the remote manifest into a PatchBatch and
 * carries it through to an end state. DoUpdate starts the work, and after that callbacks drive it:
 * each finished or failed task is counted in the batch, and the last one leads to
 * OnDownloadUnitsFinished, which starts the hash check or reports failure. The checker's events
 * then lead to UpdateSucceed or UpdateFailed. After a failure the batch stays in place, because
 * DownloadFailedAssets builds the next one from its Failed list.
 */
using GameEngine;
using Ostrel.Core.Download;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;
using static Ostrel.Core.Patch.UpdateEvent;

namespace Ostrel.Core.Patch;

// From the new manifest to its installation: download, validate, install. The temp manifest records each file's state on the way.
public partial class PatcherV1
{
    private const double UpdateProgressInterval = 0.2;

    private PatchBatch _batch = new([]);
    private HashChecker? _hashChecker;
    /// <summary>
    /// Shared by all files, so parallel downloads together stay within one event per interval.
    /// </summary>
    private double _lastUpdateTime;

    private void DoUpdate()
    {
        UpdateState = UpdateState.UPDATING;
        (_batch, TotalSize) = (new([]), 0);
        _downloadManager.RemoveAllDownloads();
        // Has to run before BeginChanges, because it may replace _remoteManifest, which the
        // changes are computed from.
        bool resumes = TakeOverInterruptedUpdate();
        var changes = _storage.BeginChanges(_localManifest, _remoteManifest);
        foreach (var (name, asset) in _remoteManifest.GetAssets())
        {
            // A fresh update overwrites whatever states came with the manifest: changed files must
            // be fetched, the rest count as done.
            if (!resumes)
                asset.downloadState = changes.ContainsKey(name) ? DownloadState.UNSTARTED : DownloadState.SUCCEED;
            // Changed files are validated again, because an update that stopped early leaves the states that the server sent.
            else if (changes.ContainsKey(name) && asset.downloadState is not (DownloadState.UNSTARTED or DownloadState.DOWNLOADING))
                asset.downloadState = DownloadState.DOWNLOADED;
        }
        // The download of the new manifest has overwritten the temp file, so until this save the
        // states exist only in memory.
        SaveProgress();
        // Deletions come before downloads: if "a/b" goes away and a file "a" is new, the folder
        // "a" has to be gone first.
        foreach (var (name, change) in changes)
            if (change.diffType == DiffType.DELETED)
                _storage.DeleteAsset(name);

        if (resumes)
            ResumeUpdate();
        else if (changes.Count > 0)
            ConfirmBatch(
                [.. changes.Values.Where(c => c.diffType != DiffType.DELETED).Select(c => c.asset)],
                "Start to update {0} assets."
            );
        else
        {
            Logger.Info(PatchConst.LogTag, "No different files detected, update skip.");
            UpdateSucceed();
        }
    }

    /// <summary>The digests must agree too: a version that was published again with other files could never be validated.</summary>
    private bool TakeOverInterruptedUpdate()
    {
        var interrupted = _tempManifest;
        // Cleared whatever the outcome, so an interrupted update is considered only once.
        _tempManifest = null;
        if (
            interrupted == null
            || interrupted.GameVersionCompareTo(_remoteManifest) != 0
            || interrupted.AssetsVersionCompareTo(_remoteManifest) != 0
            || interrupted.GenDiff(_remoteManifest).Count > 0
        )
            return false;
        // The interrupted manifest has the same content but also knows how far each file got, so
        // it takes the place of the downloaded one.
        _remoteManifest = interrupted;
        return true;
    }

    private void ResumeUpdate()
    {
        // With nothing left to fetch, the batch is still the empty one from DoUpdate, so this goes
        // straight on to validation.
        if (_remoteManifest.GenResumeAssetsList() is { Count: > 0 } left)
            ConfirmBatch(left, "Resuming from previous update, {0} assets remains to update.");
        else
            OnDownloadUnitsFinished();
    }

    private void DownloadFailedAssets()
    {
        if (_batch.Failed.Count == 0)
            return;
        UpdateState = UpdateState.UPDATING;
        // The old Failed list becomes the new batch's units, and the new batch starts with an
        // empty Failed list of its own. No confirmation is asked for a retry.
        BeginBatch(_batch.Failed, "Start to update {0} failed assets.");
        BatchDownload();
    }

    private void BeginBatch(List<AssetInfo> units, string message)
    {
        _batch = new(units);
        TotalSize = _batch.CalculateTotalSize();
        Logger.Info(PatchConst.LogTag, message, units.Count);
        DispatchUpdateEvent(EventCode.UPDATE_PROGRESSION);
    }

    private void ConfirmBatch(List<AssetInfo> units, string message)
    {
        BeginBatch(units, message);
        // The state stays UPDATING while the callback holds the continuation.
        if (OnUpdateConfirm is { } confirm)
            confirm(TotalSize, BatchDownload);
        else
            BatchDownload();
    }

    private void BatchDownload()
    {
        // An update that only deletes files has no units, and without a task no callback would
        // ever finish it.
        if (_batch.Units.Count == 0)
            OnDownloadUnitsFinished();
        else
            _batch.Units.ForEach(Download);
    }

    private void Download(AssetInfo asset)
    {
        // Unescaped, a "#", "?" or "%" in the name would ask for another file.
        string escaped = string.Join('/', asset.fileName.Split('/', '\\').Select(Uri.EscapeDataString));
        // Only the address is escaped, while the path on disk keeps the raw name: "ui\a#1.png" is
        // requested as "ui/a%231.png".
        var task = _downloadManager.AddDownload(_storage.Folder + asset.fileName, PathUtils.Combine(CdnUrl, escaped), asset);
        task.DownloadSuccess += _ => OnDownloadSuccess(task, asset);
        task.DownloadFailure += args => OnDownloadError(task, asset, args.Error);
        task.DownloadUpdate += args => OnDownloadProgress(asset, args.DownloadedSize);
    }

    private void OnDownloadSuccess(DownloadTask task, AssetInfo asset)
    {
        Logger.Info(
            PatchConst.LogTag,
            "Download file succeed: {0}, url: {1}, storage path: {2}",
            asset.fileName,
            task.DownloadUrl,
            task.DownloadPath
        );
        // Saved before the events go out, so a listener that releases the patcher does not lose
        // this file's progress.
        asset.downloadState = DownloadState.DOWNLOADED;
        SaveProgress();
        _batch.Succeeded(asset);
        DispatchUpdateEvent(EventCode.UPDATE_PROGRESSION);
        DispatchUpdateEvent(EventCode.ASSET_UPDATED, asset.fileName);
        // Failures count too: of 3 units, 2 successes and 1 failure end the batch.
        if (_batch.IsOver)
            OnDownloadUnitsFinished();
    }

    private void OnDownloadError(DownloadTask task, AssetInfo asset, string? error)
    {
        Logger.Warning(
            PatchConst.LogTag,
            "Download file failed: {0}, url: {1}, storage path: {2}, error: {3}",
            asset.fileName,
            task.DownloadUrl,
            task.DownloadPath,
            error
        );
        _batch.Failed.Add(asset);
        if (_batch.IsOver)
            OnDownloadUnitsFinished();
    }

    private void OnDownloadProgress(AssetInfo asset, ulong downloadedSize)
    {
        // Recorded before the interval check, so a skipped event loses no bytes. The size is the
        // file's running total and replaces the previous one: 100 and then 250 adds 150.
        _batch.Received(asset, downloadedSize);
        double now = GameLoop.Current.Clock.RealTime;
        // After an event at 10.0, a call at 10.1 stays silent and one at 10.3 sends the next.
        if (now - _lastUpdateTime < UpdateProgressInterval)
            return;
        _lastUpdateTime = now;
        DispatchUpdateEvent(EventCode.UPDATE_PROGRESSION);
    }

    private void OnDownloadUnitsFinished()
    {
        // A listener may have released the patcher at the last file.
        if (_downloadManager.IsDestroyed)
            return;
        Logger.Info(PatchConst.LogTag, "Download Finish - {0} download failed.", _batch.Failed.Count);
        _downloadManager.RemoveAllDownloads();
        // The list comes from the whole manifest, not just this batch, so it can include files
        // fetched before a retry. One failed download postpones validation altogether.
        if (_batch.Failed.Count == 0)
            ValidateAssets(_remoteManifest.GetDownloadedAssets());
        else
            UpdateFailed(EventCode.ERROR_DOWNLOAD_FAILED);
    }

    private void ValidateAssets(List<AssetInfo> assets)
    {
        // Created once and reused, because subscribing again would handle each result twice.
        if (_hashChecker == null)
        {
            _hashChecker = HashChecker.Create(_storage.Folder);
            _hashChecker.OnCheckStarted += () => DispatchUpdateEvent(EventCode.HASH_START);
            _hashChecker.OnCheckProgress += OnAssetValidated;
            _hashChecker.OnCheckFinished += OnValidationFinished;
        }
        _hashChecker.Check(assets);
    }

    private void OnAssetValidated(AssetInfo asset, bool valid)
    {
        asset.downloadState = valid ? DownloadState.SUCCEED : DownloadState.UNSTARTED;
        if (!valid)
        {
            // Failed was empty when validation began, so afterwards it holds exactly the files
            // with a bad digest, which the next StartUpdate fetches again.
            _batch.Failed.Add(asset);
            Logger.Warning(PatchConst.LogTag, "Hash Invalid : {0}", asset.fileName);
        }
        SaveProgress();
        DispatchUpdateEvent(EventCode.HASH_PROGRESSION);
    }

    private void OnValidationFinished()
    {
        // Valid starts as true, so a check of zero files succeeds.
        if (_hashChecker is { Valid: true })
            UpdateSucceed();
        else
            UpdateFailed(EventCode.ERROR_HASH_VALIDATION_FAILED);
    }

    private void UpdateSucceed()
    {
        // Moves the temp file as SaveProgress last wrote it, so the states must be saved before
        // this call. The event comes last, so listeners already see the new local version.
        _storage.InstallTempManifest();
        (_localManifest, _remoteManifest) = (_remoteManifest, new());
        Enter(UpdateState.UP_TO_DATE, EventCode.UPDATE_FINISHED);
    }

    private void UpdateFailed(EventCode code)
    {
        SaveProgress();
        Enter(UpdateState.FAIL_TO_UPDATE, code);
    }

    private void SaveProgress() => _remoteManifest.SaveToFile(_storage.TempManifestPath);
}
