using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>
/// The window of a festival with steps: a track with free prizes above it and those of the pass below. Open it with the festival's id, or with
/// the trigger of its start or end.
/// </summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed partial class ActivityPanel : RewardBubblePanel, IActivityWindow
{
    private const string ShowClip = "HeBingJingSaiTanChu",
        HideClip = "HeBingJingSaiXiaoShi";
    private const string Track = "PanelBG/ScrollRect/Viewport/Content";

    /// <summary>The width of a step, and the extra width of the scroll content.</summary>
    private const float OffsetX = ActivityModule.GapLength,
        ContentOffsetX = 110;

    [Component("/")]
    public Animation Ani = null!;

    [Component("PanelBG/TextTitle")]
    public UIText TextTitle = null!;

    [GameObject("PanelBG/TextArea")]
    public SceneObject TextArea = null!;

    [Component("PanelBG/TextArea/TextContent")]
    public UIText TextContent = null!;

    [Component("PanelBG/TextArea/TextPicture")]
    public UIImage TextPicture = null!;

    [Component("PanelBG/PictureArea")]
    public UIImage PictureArea = null!;

    [Component("PanelBG/TextTime")]
    public UIText TextTime = null!;

    [GameObject("PanelBG/ButtonStart")]
    public SceneObject ButtonStart = null!;

    [Component("PanelBG/ButtonStart/Text")]
    public UIText TextStart = null!;

    [Component("PanelBG/Counter/TextCounter")]
    public UIText TextCounter = null!;

    [GameObject("PanelBG/PurchaseArea")]
    public SceneObject PurchaseArea = null!;

    [Component("PanelBG/PurchaseArea/ButtonPurchase/TextCost")]
    public UIText TextCost = null!;

    [GameObject("PanelBG/OwnedArea")]
    public SceneObject OwnedArea = null!;

    [GameObject("PanelBG/DisabledArea")]
    public SceneObject DisabledArea = null!;

    [Component("PanelBG/DisabledArea/Plate/TextDisabledCost")]
    public UIText TextDisabledCost = null!;

    [Component(Track)]
    public RectTransform Content = null!;

    [Component(Track + "/ProgressBack")]
    public RectTransform ProgressBack = null!;

    [Component(Track + "/ProgressBack/ProgressFill")]
    public RectTransform ProgressFill = null!;

    [SubView(Track + "/AwardsTop")]
    public UILayoutGroup<ActivityAwardItem> AwardsTop = null!;

    [SubView(Track + "/AwardsBottom")]
    public UILayoutGroup<ActivityAwardItem> AwardsBottom = null!;

    [SubView(Track + "/Lines")]
    public UILayoutGroup<ActivityProgressLine> Lines = null!;

    [Component("BubblePos")]
    public Transform BubblePos = null!;

    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    private ActivityObj _actObj = null!;
    private GameTimer? _timer;
    private Action? _closeAction;
    private bool _closesAfterFlyIn;

    private int ActId => _actObj.ActivityId;
    private int NextIndex => _activityModule.GetNextIndex(ActId);
    private bool IsComplete => NextIndex >= _actObj.AwardList.Count;

    /// <summary>The island to which the start button travels; null when the player can collect points here.</summary>
    private int? Destination
    {
        get
        {
            bool isHome = GetModule<SceneModule>().CurrentSceneId == SceneDef.MainSceneId;
            if (isHome && _actObj is { ActType: ActivityType.ActivityIsland, State: ActivityStateType.Open })
                return _actObj.SceneIds.Find(sceneId => sceneId != SceneDef.MainSceneId) is > 0 and var island ? island : null;
            return _activityModule.CheckIsCurrentSceneActivity(ActId) || _actObj.SceneIds is not [var first, ..] ? null : first;
        }
    }

    public void SetCloseListener(Action closeAction) => _closeAction = closeAction;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task CloseBtn() => CloseSelf();

    /// <summary>Travels to where the festival is played or, when the player is there, says what to do.</summary>
    [ComponentEvent("PanelBG/ButtonStart", ViewEventType.ButtonClick)]
    public Task ClickStartButton() =>
        Destination is { } island
            ? TravelTo(island, SceneDef.IsActivityScene(island) ? ActId : 0)
            : HelpWindows.Show<ActivityInfoPanel>(help => help.InitSet(_actObj));

    [Event(EventIdDef.UpdateActivityProgress)]
    public void UpdateProgress(IEvent e)
    {
        if (e.IsAbout(ActId))
            SetProgressInfo();
    }

    [Event(EventIdDef.ExAwardPurchaseCompleted)]
    public void OnExAwardPurchaseCompleted(IEvent e) => InitPay();

    /// <summary>A tap on one prize claims all. The cells are rebuilt only in the next frame, so they still know which icons must fly.</summary>
    [Event(EventIdDef.ActivityAwardReceiver)]
    public void AwardReceiverEvent(IEvent e)
    {
        if (e.TryGetContext(out int actId) && actId == ActId && AwardReceiver().Count > 0)
            GameEvents.Dispatch(EventIdDef.ActivityAwardFlyToBubble, BubblePos.Position);
    }

    [Event(EventIdDef.UIMaterialAddComplete)]
    public Task OnMaterialAddComplete(IEvent e) =>
        _closesAfterFlyIn && e.TryGetContext<BubbleFromPart>(out var from) && from == BubbleFromPart.Activity
            ? CloseSelf()
            : Task.CompletedTask;

    protected override Task<bool> OnOpen(object? context)
    {
        if (ResolveActivityId(context) is not { } actId || !_activityModule.ActDic.TryGetValue(actId, out _actObj!))
        {
            Logger.Error(LogTagDef.View, "ActivityPanel OnOpen invalid context!");
            return Task.FromResult(false);
        }
        if (_actObj.State != ActivityStateType.Open && !_activityModule.CheckCreateActivity(_actObj))
            return Task.FromResult(false);
        InitNormal();
        InitProgress();
        InitPay();
        SetProgressInfo();
        StartTimer();
        return base.OnOpen(context);
    }

    protected override Task PlayClose()
    {
        _closeAction?.Invoke();
        return Ani.PlayUntilFinished(HideClip, GetDestroyCancellationToken());
    }

    protected override bool OnClose()
    {
        _timer?.Cancel();
        CloseSubWindow();
        return base.OnClose();
    }

    /// <summary>Reads the festival id from the context. A trigger is removed, so that it opens the window only once.</summary>
    private static int? ResolveActivityId(object? context)
    {
        if (context is not IUniversalTrigger trigger)
            return context as int?;
        GetModule<UniversalTriggerModule>().RemoveTrigger(trigger);
        return trigger.GetResult<UTROpenActivity>()?.ActId ?? trigger.GetResult<UTRActivityOver>()?.ActId;
    }

    private void InitNormal()
    {
        TextTitle.SetLocalizeId(_actObj.Name);
        TextContent.SetLocalizeId(_actObj.Desc);
        var look = _actObj.ResourceType;
        if (!Enum.IsDefined(look))
            return;
        TextArea.Active = look != ActivityResourceType.Image;
        PictureArea.Object.Active = look == ActivityResourceType.Image;
        TextPicture.Object.Active = look == ActivityResourceType.ImageAndText;
        if (look != ActivityResourceType.Text)
            TextPicture.Sprite = PictureArea.Sprite = LoadAsset<Sprite>(PathDef.ActivitySpriteDir + _actObj.ImageResources);
    }

    private void InitProgress()
    {
        int steps = _actObj.AwardList.Count;
        AwardsTop.SetItemEnabledAction((cell, i) => cell.Open((ActId, i, false)));
        AwardsBottom.SetItemEnabledAction((cell, i) => cell.Open((ActId, i, true)));
        Lines.SetItemEnabledAction((line, i) => line.Open(i < NextIndex));
        (AwardsTop.ItemCount, AwardsBottom.ItemCount, Lines.ItemCount) = (steps, steps, Math.Max(0, steps - 1));
        ProgressBack.SizeDelta = ProgressBack.SizeDelta with { X = steps * OffsetX };
        Content.SizeDelta = Content.SizeDelta with { X = steps * OffsetX + ContentOffsetX };
    }

    private void InitPay()
    {
        OwnedArea.Active = _actObj.HasPay;
        PurchaseArea.Active = _activityModule.IsPassOnSale(_actObj);
        DisabledArea.Active = !_actObj.HasPay && !PurchaseArea.Active;
        TextCost.Value = TextDisabledCost.Value = $"{_actObj.PayCost}";
    }

    private void SetProgressInfo()
    {
        ButtonStart.Active = !IsComplete;
        TextStart.SetLocalizeId(Destination == null ? "ID_FEST_HOW" : "ID_FEST_JOIN");
        TextCounter.Value = $"{_actObj.CurProgress}/{_activityModule.GetProgress(ActId, NextIndex)}";
        ProgressFill.SizeDelta = ProgressFill.SizeDelta with { X = ProgressBack.SizeDelta.X * _activityModule.GetCurPercent(ActId) };
        AwardsTop.ForceRebuildItems(immediately: false);
        AwardsBottom.ForceRebuildItems(immediately: false);
        Lines.ForceRebuildItems(immediately: false);
    }

    private void StartTimer()
    {
        if (_actObj.ActClass == ActivityClass.Pernanment)
            return;
        _timer = AttachTimer(1, SetTime, isLooped: true);
        SetTime();
    }

    private void SetTime()
    {
        if (TextTime.ShowTimeUntil(ServerClock.Now < _actObj.OpenTime ? 0 : _actObj.CloseTime))
            return;
        _timer?.Cancel();
        InitPay();
        ActivityExpire().Forget();
    }

    /// <summary>Makes the last offer, hands out the unclaimed prizes, and closes the window.</summary>
    private async Task ActivityExpire()
    {
        await Wait.NextFrame(GetDestroyCancellationToken()); // a window that is still opening receives no events
        CloseSubWindow();
        if (_activityModule.IsLastOfferDue(_actObj))
            await ShowLastOffer();
        if (Object == null)
            return;
        InitPay();
        if (!_activityModule.CheckCouldReceiver(ActId) || AwardReceiver() is not [var first, ..])
        {
            await CloseSelf();
            return;
        }
        _closesAfterFlyIn = true;
        GameEvents.Dispatch(
            EventIdDef.UIMaterialAdd,
            new UIMaterialAddEventContext(Transform.Position, BubblePos.Position, first, BubbleFromPart.Activity)
        );
    }

    /// <summary>Claims all reached prizes into the window's bubble and returns their goods ids.</summary>
    private List<int> AwardReceiver()
    {
        var goodsIds = _activityModule.GetAward(ActId);
        if (goodsIds.Count == 0)
            return goodsIds;
        Bubble.Add(goodsIds, BubblePos.Position, EventIdDef.UIMaterialAddComplete);
        GetModule<PlayerActionReportModule>()
            .AddActionRecord(
                new PARActivityAwardReceive
                {
                    ActId = ActId,
                    Bubble = new() { Index = Bubble.Id, Ids = { Bubble.GoodsIds } },
                }
            );
        return goodsIds;
    }

    private Task TravelTo(int sceneId, int activityId)
    {
        Bubble.Release(); // the bubble stays on the island that the player leaves
        return GetModule<SceneSwitchModule>().ChangeScene(sceneId, activityId);
    }
}
