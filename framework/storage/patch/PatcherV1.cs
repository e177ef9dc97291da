using Ostrel.Core.Download;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;
using static Ostrel.Core.Patch.UpdateEvent;

namespace Ostrel.Core.Patch;

/// <summary>
/// Brings the files in a storage folder up to the newest version on a CDN. The caller calls <see cref="CheckUpdate"/>, then
/// <see cref="StartUpdate"/>, and learns everything from <see cref="OnUpdateEvent"/>, on the main thread.
/// </summary>
public partial class PatcherV1
{
    private readonly PatchOptions _options;
    private readonly PatchStorage _storage;
    private readonly DownloadManager _downloadManager;
    private readonly VersionManifest _remoteVersion = new();
    private Manifest _localManifest;
    private Manifest _remoteManifest = new();

    /// <summary>The manifest of an update that an earlier patcher did not finish.</summary>
    private Manifest? _tempManifest;

    /// <exception cref="ArgumentException">The storage path is outside the user's folder, or is that folder itself and may be wiped.</exception>
    public PatcherV1(PatchOptions options)
    {
        _options = options;
        _storage = new(options);
        _localManifest = _storage.ChooseInstalledManifest();
        _tempManifest = _storage.ParseTempManifest();
        _downloadManager = DownloadManager.Create("PatcherV1 Download Manager");
        _downloadManager.Timeout = options.Timeout;
    }

    public event Action<UpdateEvent>? OnUpdateEvent;

    /// <summary>An optional callback that gets the download size and a continuation. Nothing is downloaded until it calls that.</summary>
    public Action<ulong, Action>? OnUpdateConfirm { get; set; }
    public UpdateState UpdateState { get; set; }

    /// <summary>Bytes of the current batch.</summary>
    public ulong TotalSize { get; set; }
    public bool IsPaused => _downloadManager.IsPaused;
    public float DownloadSpeed => _downloadManager.Speed;
    public int HashNum => _hashChecker?.HashNum ?? 0;
    public int HashTotal => _hashChecker?.HashTotal ?? 0;
    public string EngineVersion => _localManifest.EngineVersion.ToString();
    public string AssetsVersion => _localManifest.AssetsVersion.ToString();
    public string RemoteEngineVersion => _remoteVersion.EngineVersion.ToString();
    public string RemoteAssetsVersion => _remoteVersion.AssetsVersion.ToString();

    /// <summary>The version file's address for a new build of the program, or empty.</summary>
    public string DownloadUrl => _remoteVersion.VersionLoaded ? _remoteVersion.downloadUrl : "";

    /// <summary>The address of the folder on the CDN, resolved at first use and cached.</summary>
    public string CdnUrl
    {
        get => field ??= ResolveCdnUrl();
        set;
    }

    public Manifest GetLocalManifest() => _localManifest;

    public VersionManifest GetRemoteVersionManifest() => _remoteVersion;

    /// <summary>Asks the server once; later calls repeat its answer.</summary>
    public void CheckUpdate()
    {
        if (!RequireLocalManifest())
            return;
        switch (UpdateState)
        {
            case UpdateState.UNCHECKED:
                DownloadVersion();
                break;
            case UpdateState.NEED_UPDATE or UpdateState.FAIL_TO_UPDATE:
                DispatchUpdateEvent(EventCode.NEW_ASSETS_VERSION_FOUND);
                break;
            case UpdateState.UP_TO_DATE:
                DispatchUpdateEvent(EventCode.ALREADY_UP_TO_DATE);
                break;
            case UpdateState.NEED_FORCE_UPDATE:
                DispatchUpdateEvent(EventCode.NEW_GAME_VERSION_FOUND);
                break;
        }
    }

    /// <summary>Starts the update that the check found; after a failure, tries the failed files again.</summary>
    public void StartUpdate()
    {
        if (!RequireLocalManifest())
            return;
        if (UpdateState is UpdateState.NEED_UPDATE or UpdateState.NEED_FORCE_UPDATE)
            DownloadManifest();
        else if (UpdateState == UpdateState.FAIL_TO_UPDATE)
            DownloadFailedAssets();
    }

    public void Pause() => _downloadManager.Pause();

    public void Resume() => _downloadManager.Resume();

    /// <summary>Drops all downloads without an event and leaves the state as it is. A new patcher resumes the update.</summary>
    public void Stop() => _downloadManager.RemoveAllDownloads();

    /// <summary>Destroys the download manager and the hash checker. The patcher cannot be used afterwards.</summary>
    public void Release()
    {
        _hashChecker?.Object.Destroy();
        _downloadManager.Object.Destroy();
    }

    private bool RequireLocalManifest()
    {
        if (_localManifest.Loaded)
            return true;
        Logger.Error(PatchConst.LogTag, "No local manifest file found.");
        DispatchUpdateEvent(EventCode.ERROR_NO_LOCAL_MANIFEST);
        return false;
    }

    private string ResolveCdnUrl()
    {
        string url = _remoteVersion is { VersionLoaded: true, cdnUrl: not "" } ? _remoteVersion.cdnUrl : _options.cdnUrl;
        return string.IsNullOrEmpty(url)
            ? throw new InvalidOperationException("Option.cdnUrl or remoteVersion.cdnUrl must be specified.")
            : PathUtils.Combine(url, _options.cdnDir ?? "");
    }

    private void DownloadVersion()
    {
        string url = string.IsNullOrEmpty(_options.versionUrl)
            ? PathUtils.Combine(_options.cdnUrl, _options.cdnDir ?? "", _options.versionFilename)
            : _options.versionUrl;
        if (url == "")
        {
            Logger.Error(PatchConst.LogTag, "Version url is empty, versionUrl or cdnUrl must be specified first!");
            return;
        }
        Logger.Info(PatchConst.LogTag, "Start to download version file: {0}, to path: {1}", url, _storage.VersionPath);
        var task = _downloadManager.AddDownload(_storage.VersionPath, url);
        task.DownloadSuccess += _ => ParseVersion();
        task.DownloadFailure += args =>
        {
            Logger.Warning(PatchConst.LogTag, "Fail to download version: {0}, error: {1}", url, args.Error);
            DispatchUpdateEvent(EventCode.ERROR_DOWNLOAD_VERSION);
            UpdateState = UpdateState.UNCHECKED;
        };
        UpdateState = UpdateState.DOWNLOADING_VERSION;
    }

    private void ParseVersion()
    {
        Logger.Info(PatchConst.LogTag, "Download version file succeed, parsing remote version..");
        _remoteVersion.ParseVersion(_storage.VersionPath);
        if (!_remoteVersion.VersionLoaded)
        {
            Logger.Error(PatchConst.LogTag, "Error parsing version.");
            Enter(UpdateState.UNCHECKED, EventCode.ERROR_PARSE_VERSION);
            return;
        }
        int engine = _localManifest.GameVersionCompareTo(_remoteVersion);
        int assets = _localManifest.AssetsVersionCompareTo(_remoteVersion);
        if (engine > 0)
            Logger.Info(PatchConst.LogTag, "Local Game Version({0}) > Remote Game Version({1})", EngineVersion, RemoteEngineVersion);
        if (engine < 0)
            Enter(UpdateState.NEED_FORCE_UPDATE, EventCode.NEW_GAME_VERSION_FOUND);
        // With equal versions and touched files, the server has withdrawn an update that was half done here.
        else if (engine == 0 && (assets < 0 || assets == 0 && _storage.HasTouchedFiles))
            Enter(UpdateState.NEED_UPDATE, EventCode.NEW_ASSETS_VERSION_FOUND);
        else
            Enter(UpdateState.UP_TO_DATE, EventCode.ALREADY_UP_TO_DATE);
    }

    private void DownloadManifest()
    {
        string url = PathUtils.Combine(CdnUrl, _options.manifestFilename);
        Logger.Info(PatchConst.LogTag, "Start to download manifest file: {0}, to path: {1}", url, _storage.TempManifestPath);
        var task = _downloadManager.AddDownload(_storage.TempManifestPath, url);
        task.DownloadSuccess += _ => ParseManifest();
        task.DownloadFailure += args =>
        {
            Logger.Warning(PatchConst.LogTag, "Fail to download manifest: {0}, error: {1}", url, args.Error);
            DispatchUpdateEvent(EventCode.ERROR_DOWNLOAD_MANIFEST);
            UpdateState = UpdateState.NEED_UPDATE;
        };
        UpdateState = UpdateState.DOWNLOADING_MANIFEST;
    }

    private void ParseManifest()
    {
        Logger.Info(PatchConst.LogTag, "Download manifest file succeed, parsing remote manifest..");
        _remoteManifest.Parse(_storage.TempManifestPath);
        if (_remoteManifest.Loaded && !_remoteManifest.GetAssets().Keys.Any(_storage.IsReserved))
        {
            DoUpdate();
            return;
        }
        Logger.Error(PatchConst.LogTag, "Error parsing manifest.");
        DispatchUpdateEvent(EventCode.ERROR_PARSE_MANIFEST);
        UpdateState = UpdateState.NEED_UPDATE;
    }

    private void Enter(UpdateState state, EventCode code)
    {
        UpdateState = state;
        DispatchUpdateEvent(code);
    }

    private void DispatchUpdateEvent(EventCode code, string assetName = "") =>
        OnUpdateEvent?.Invoke(
            code == EventCode.UPDATE_PROGRESSION
                ? new(code, assetName, _batch.PercentByFile, (float)_batch.DownloadedSize / TotalSize, _batch.DownloadedSize)
                : new(code, assetName)
        );
}
