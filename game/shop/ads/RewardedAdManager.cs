using GameEngine;
using Hotfix.Game.Modules;
using Platform;

namespace Hotfix.Game.Ad;

/// <summary>Keeps one video loaded, shows it behind the waiting panel and answers every caller exactly once.</summary>
public sealed class RewardedAdManager : ClientManager, IAdManager
{
    private const int Watched = 0,
        Failed = 1;

    private CancellationTokenSource? _cts;
    private AdView? _adView;
    private bool _hasInit;
    private string _unitId = "";
    private IVideo? _rewardAd;

    /// <summary>The listener of the video on screen; null once it has closed.</summary>
    private RewardAdInteractionListener? _listener;

    /// <summary>The pending result. The waiting panel is shown while it is set.</summary>
    private TaskCompletionSource<int>? _uniSource;

    private static IRewardedVideos Videos => GameApp.Instance().Services.Videos;

    public override async Task Activate()
    {
        _hasInit = false;
        _cts?.Dispose();
        _cts = new();
        if (GameLoop.Current.Assets.Contains(AdView.Template)) // tests of the rules run without templates
            _adView = await View.CreateTopView<AdView>(_cts.Token);
    }

    public override Task Deactivate()
    {
        _cts?.Cancel();
        _cts?.Dispose();
        _cts = null;
        _adView?.Recycle();
        return Task.CompletedTask;
    }

    public void Init()
    {
        Logger.Info(LogTagDef.Ad, "Starting the video service");
        var settings = HotfixApp.Instance().GetSdkManager();
        _unitId = settings.GetStringValue("ad", "posId");
        StartService(settings.GetStringValue("ad", "appId")).Forget();
    }

    /// <summary>Has no effect: this service reads its keys from the settings, in <see cref="Init()"/>.</summary>
    public void Init(string sdkKey, string rewardAKey, string rewardBKey, string uid) { }

    public Task<int> ShowRewardedAd(CancellationToken token)
    {
        if (HotfixApp.GetModule<PlayerModule>().HasBuyNoAds(out _))
            return Task.FromResult(Watched);
        HotfixApp.GetModule<EventLogModule>().LogAdViewStart();
        if (!_hasInit || _rewardAd is not { } video)
        {
            Logger.Info(LogTagDef.Ad, _hasInit ? "No video is ready" : "The video service has not started");
            return Task.FromResult(Failed);
        }
        (_rewardAd, _listener, _uniSource) = (null, new(), new());
        StartUIState();
        video.Show(_listener);
        return _uniSource.Task;
    }

    public void UpdateLoadSencond()
    {
        if (_listener is not { } listener)
            return;
        // Closed is reported last, so it is read first: a reward that comes in between is not missed.
        bool isOver = listener.IsClosed || listener.IsRefused;
        if (isOver)
        {
            _listener = null;
            LoadRewardedAd().Forget();
        }
        if (listener.IsEarned)
            ShowSuccess();
        else if (isOver)
            ShowFailed();
    }

    private static void StartUIState() => HotfixApp.Instance().GetUIManager().ShowWaitingPanel();

    private static void RecyleUIState() => HotfixApp.Instance().GetUIManager().HideWaitingPanel();

    private void ShowSuccess() => Answer(Watched);

    private void ShowFailed() => Answer(Failed);

    private static MediationConfig GetMediationConfig() => new(GameApp.Instance().GetGameConfig().channel);

    private async Task StartService(string applicationId) => await SdkInitCallback(await Videos.Start(applicationId, GetMediationConfig()));

    private async Task SdkInitCallback(bool success)
    {
        _hasInit = success;
        if (_hasInit)
            await LoadRewardedAd();
        else
            Logger.Error(LogTagDef.Ad, "The video service did not start");
    }

    private async Task LoadRewardedAd()
    {
        _rewardAd = await Videos.Load(_unitId);
        if (_rewardAd == null)
            Logger.Warning(LogTagDef.Ad, "No video could be loaded");
    }

    /// <summary>The caller resumes inside this call and may request the next video, so the state is cleared first.</summary>
    private void Answer(int result)
    {
        if (_uniSource is not { } caller)
            return;
        _uniSource = null;
        RecyleUIState();
        caller.SetResult(result);
    }
}
