using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>The entry of a festival on the home screen. Its countdown is what opens and ends the festival while the player watches.</summary>
public sealed class ActivityContent : UIItem
{
    private const string ActivityPrefabDir = ActivityModule.ActivityPrefabDir;

    /// <summary>The scale at rest, and while the points count up.</summary>
    private const float SmallScaleChange = .8f,
        BigScaleChange = .9f;

    /// <summary>The windows of the festivals that have no track.</summary>
    private static readonly Dictionary<ActivityType, (Type Window, string File)> _actPrefabDic = new()
    {
        [ActivityType.Shop] = (typeof(TextActivityPanel), "ShopActivityPanel.prefab"),
        [ActivityType.Craftsman] = (typeof(TextActivityPanel), "CraftsmanActivityPanel.prefab"),
        [ActivityType.CurrencyConverter] = (typeof(TextActivityPanel), "CurrencyActivityPanel.prefab"),
        [ActivityType.Crop] = (typeof(CropActivityPanel), "CropActivityPanel.prefab"),
        [ActivityType.GrowFund] = (typeof(ActivityGrowFundPanel), "ActivityGrowFundPanel.prefab"),
    };

    /// <summary>Where the fill begins in its bar.</summary>
    private static readonly Vector2 _offset = new(15, 0);

    [GameObject("Running")]
    public SceneObject RunningContent = null!;

    [GameObject("Waiting")]
    public SceneObject WaitingContent = null!;

    /// <summary>Glows while a prize can be claimed.</summary>
    [GameObject("Effect")]
    public SceneObject Effect = null!;

    [GameObject("EffIdleObj")]
    public SceneObject EffIdleObj = null!;

    [GameObject("TimeBg")]
    public SceneObject TimeBg = null!;

    [Component("TimeBg/TextTime")]
    public UIText TextTime = null!;

    [SubView("Badge")]
    public BadgeViewV1 Badge = null!;

    [Component("Running/ProgressBack")]
    public RectTransform ProgressBack = null!;

    [Component("Running/ProgressBack/ProgressFill")]
    public RectTransform ProgressFill = null!;

    [Component("Running/ProgressBack/TextCounter")]
    public UIText TextCounter = null!;

    [GameObject("Running/ProgressBack/ProgressDots/Dot${range}", 1, 8)]
    public List<SceneObject> ProgressDots = null!;

    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    private ActivityObj _curActivity = null!;
    private float _preProgress;
    private Tween? _tween;
    private long _endTime;
    private GameTimer? _timer;
    private UIPanel? _mainPanel;

    private int ActId => _curActivity.ActivityId;

    public Vector3 GetPosition() => Transform.Position;

    [ComponentEvent("ImageBG", ViewEventType.ButtonClick)]
    public async Task ClickButton()
    {
        AnimationUtils.ResetAndPlay(Transform);
        if (_curActivity.State == ActivityStateType.Waiting)
            await CreateActivityNoticePanel();
        else if (_curActivity.State == ActivityStateType.Open)
            await CreateActivityPanel();
        if (Object != null)
            Init();
    }

    [Event(EventIdDef.UpdateActivityProgress)]
    public void UpdateProgress(IEvent e)
    {
        if (_curActivity.HasTrack && e.IsAbout(ActId))
            SetProgressInfo();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _curActivity = (ActivityObj)context!;
        Init();
        return Object == null ? Task.FromResult(false) : base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _timer?.Cancel();
        _tween?.Kill();
        Transform.KillTweens();
        return base.OnClose();
    }

    private void Init()
    {
        InitSet();
        SetBadgeContexts();
        TimeStartSever();
    }

    private void InitSet()
    {
        bool isOpen = _curActivity.State == ActivityStateType.Open;
        (RunningContent.Active, WaitingContent.Active) = (isOpen, !isOpen);
        Effect.Active = false;
        EffIdleObj.Active = isOpen && !_curActivity.HasTrack;
        ProgressBack.Object.Active = _curActivity.HasTrack;
        TimeBg.Active = _curActivity.ActClass != ActivityClass.Pernanment && !(isOpen && _curActivity.ActType == ActivityType.GrowFund);
        if (!isOpen || !_curActivity.HasTrack)
            return;
        ProgressFill.AnchoredPosition = _offset;
        InitProgressInfo();
    }

    private void SetBadgeContexts() => Badge.SetContext(BadgeUtils.CombineBadgeId(BadgeIdDef.ActivityWindow, ActId));

    private void InitProgressInfo()
    {
        _tween?.Kill(complete: true);
        SetProgress(_preProgress = _curActivity.CurProgress, ShowStep());
    }

    /// <summary>Counts up to the new points; a full festival shows them at once.</summary>
    private void SetProgressInfo()
    {
        int cur = _curActivity.CurProgress;
        int target = ShowStep();
        _tween?.Kill(complete: true);
        if (_activityModule.GetNextIndex(ActId) == _curActivity.AwardList.Count)
        {
            SetProgress(cur, target);
            return;
        }
        Transform.KillTweens();
        Transform.TweenLocalScale(BigScaleChange, .25f);
        _tween = Tween
            .Value(_preProgress, cur, .5f, (float value) => SetProgress(_preProgress = value, target))
            .OwnedBy(Object)
            .OnComplete(() => Transform.TweenLocalScale(SmallScaleChange, .25f));
    }

    /// <summary>Shows the steps reached and whether a prize can be claimed; returns the points of the next step.</summary>
    private int ShowStep()
    {
        int next = _activityModule.GetNextIndex(ActId);
        SetDot(next);
        Effect.Active = _activityModule.CheckCouldReceiver(ActId);
        return _activityModule.GetProgress(ActId, next);
    }

    private void SetDot(int nextIndex)
    {
        foreach (var (i, dot) in ProgressDots.Index())
            dot.Active = i < nextIndex;
    }

    private void SetProgress(float cur, int next)
    {
        TextCounter.Value = $"{MathF.Round(cur)}/{next}";
        ProgressFill.SizeDelta = ProgressFill.SizeDelta with { X = next > 0 ? cur / next * (ProgressBack.Size.X - _offset.X) : 0 };
    }

    private void TimeStartSever()
    {
        if (_curActivity.ActClass == ActivityClass.Pernanment)
            return;
        _timer?.Cancel();
        _endTime = _curActivity.State == ActivityStateType.Waiting ? _curActivity.OpenTime : _curActivity.CloseTime;
        if (_endTime < 1)
        {
            Logger.Error(LogTagDef.View, "ActivityContent invalid closeTime!");
            Recycle();
            return;
        }
        _timer = AttachTimer(1, SetTime, isLooped: true);
        TextTime.ShowTimeUntil(_endTime);
    }

    private void SetTime()
    {
        if (TextTime.ShowTimeUntil(_endTime))
            return;
        _timer?.Cancel();
        RefreshState();
    }

    private void RefreshState()
    {
        _activityModule.ChangeActivityState(_curActivity, sendEvent: true);
        if (_curActivity.State == ActivityStateType.Open)
            Init();
        if (_curActivity.State != ActivityStateType.Over)
            return;
        // Local festivals go by the main island's level, wherever this entry stands.
        _activityModule.CreatNextActivityNovice(
            GetModule<SceneModule>().GetScene(SceneDef.MainSceneId)!.GetIntProperty(ScenePropertyType.Level)
        );
        Recycle();
    }

    private async Task CreateActivityPanel()
    {
        if (_mainPanel != null)
            return;
        var token = GetDestroyCancellationToken();
        _mainPanel = _actPrefabDic.TryGetValue(_curActivity.ActType, out var own)
            ? await CreateTopView(own.Window, token, ActivityPrefabDir + own.File, context: _curActivity) as UIPanel
            : await CreateTopView<ActivityPanel>(token, ActId);
        (_mainPanel as IActivityWindow)?.SetCloseListener(OnActivityPanelClose);
    }

    private void OnActivityPanelClose() => _mainPanel = null;

    private async Task CreateActivityNoticePanel()
    {
        var token = GetDestroyCancellationToken();
        if (_curActivity.ActType == ActivityType.Order)
            await CreateTopView<OrderPreviewPanel>(token, ActivityPrefabDir + _curActivity.PreviewPrefab, context: _curActivity);
        else if (_curActivity.HasTrack)
            await CreateTopView<ActivityNoticePanel>(token, _curActivity);
    }
}
