/*
 * Fills one entry of the travel dialog and acts on its button. SetData finds the scene row for an
 * entry number, then UpdateView works out the TravelState and sets the texts, blocks, tag, button
 * and timer to match. The row and the state are shared fields, so SetData must have found a row
 * before a refresh or a click can work. For the festival a timer ticks through SetTime, which
 * calls UpdateView again when the time is up. OnButtonClick refreshes first, then travels, opens
 * TravelFindDialog or shows a notice.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.UI;
using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Game.UI.Travel;

/// <summary>One island of the travel dialog: whether it can be reached, what waits there, and the button that goes.</summary>
[Asset("Assets/Bundles/UI/UIView/Travel/Prefabs/TravelItem.prefab")]
public sealed class TravelItem : UIItem
{
    [Component("ImageBG")]
    public UIImage ImageBg = null!;

    [GameObject("ImageSelected")]
    public SceneObject ImageSelected = null!;

    [Component("ImageName/TextName")]
    public UIText TextName = null!;

    [GameObject("ImageName/ImageGray")]
    public SceneObject ImageGray = null!;

    [GameObject("TextInfo")]
    public SceneObject TextInfo = null!;

    [Component("TextInfo/TextIntroduce")]
    public UIText TextIntroduce = null!;

    [GameObject("ImageLock")]
    public SceneObject ImageLock = null!;

    [GameObject("LockTextInfo")]
    public SceneObject LockTextObj = null!;

    [Component("LockTextInfo/TextLock")]
    public UIText TextLock = null!;

    [GameObject("TimeInfo")]
    public SceneObject TimeInfo = null!;

    [Component("TimeInfo/TextTime")]
    public UIText TextTime = null!;

    [GameObject("ImageInfo")]
    public SceneObject ImageInfo = null!;

    /// <summary>Energy, a parcel from another island, a free gift.</summary>
    [Component("ImageInfo/ImageCondition${range}", 1, 3)]
    public List<UIImage> ImageConditionList = null!;

    [GameObject("TagArea")]
    public SceneObject TagObj = null!;

    [GameObject("TagArea/ImageBoxIcon")]
    public SceneObject ImageBoxIcon = null!;

    [SubView("TagArea/Badge")]
    public BadgeViewV1 Badge = null!;

    [Component("Button")]
    public UIImage Button = null!;

    [Component("Button/TextIsLocked")]
    public UIText TextButtonInfo = null!;

    [GameObject("ImageTag")]
    public SceneObject ImageTag = null!;

    private readonly TravelModule _travelModule = GetModule<TravelModule>();
    private SceneConf_Scene_Record _sceneRecord = null!;
    /// <summary>
    /// Comes from the entry number, not from the scene id, which may differ for a festival.
    /// </summary>
    private TravelSceneType _type;
    /// <summary>
    /// Written only by UpdateView; OpenInfo, UpdateButton and OnButtonClick rely on it, so it is as
    /// old as the last refresh.
    /// </summary>
    private TravelState _state;
    private GameTimer? _timer;

    /// <summary>
    /// Looked up anew at each use, so the code that reads it has to cope with null when no festival
    /// is found.
    /// </summary>
    private static ActivityObj? Festival => GetModule<ActivityModule>().GetActivityIslandInfo();

    /// <summary>
    /// Reads the row, so this and the two checks below throw until SetData has found one.
    /// </summary>
    private int SceneId => _sceneRecord.Scene;
    private bool HasGift => GetModule<ShopModule>().GetFreeGiftNum(SceneId, ShopType.SpecialCommodity) > 0;
    private bool HasParcel => GetModule<BubbleModule>().GetBubbleDataBySceneId(SceneId).Any(bubble => bubble.IsOtherSceneFlag);
    /// <summary>
    /// The entry number is appended as text, so the name for Mystery ends in 2 and OnClose can
    /// build the same name again.
    /// </summary>
    private string GuideElement => GuideId.SceneItemGoToButton + (int)_type;

    /// <summary>Shows the entry with this number, counted from 1. One without a row in the scene table stays hidden.</summary>
    public void SetData(int index)
    {
        _type = (TravelSceneType)index;
        // Entries 1 to 3 use their number as the scene id. Entry 4 takes the scene of the
        // festival, and without a festival it looks up row 4.
        int sceneId = _type == TravelSceneType.Activity ? Festival?.GetIslandActivitySceneId() ?? index : index;
        var row = _travelModule.GetSceneConfig(sceneId);
        // Paradise Bay must pass a test of its own besides having a row. If it fails, the entry is
        // hidden but still filled in below, because only a missing row returns early.
        SetVisible(row != null && (_type != TravelSceneType.ParadiseBay || _travelModule.IsOpenParadiseBay()));
        if (row == null)
            return;
        _sceneRecord = row;
        UpdateView();
        GetModule<GuideModule>().RegisterElement(GuideElement, Button.Transform);
    }

    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public async Task OnButtonClick()
    {
        UpdateView(); // the festival may have ended, or the player reached the island's level, since the dialog opened
        // Only the festival entry passes an activity id; the others pass 0. A locked entry shows
        // its row's text as a notice, or does nothing if that text is blank.
        if (_state == TravelState.Proceed)
            await GetModule<SceneSwitchModule>().ChangeScene(SceneId, _type == TravelSceneType.Activity ? Festival?.ActivityId ?? 0 : 0);
        else if (_state == TravelState.LearnMore)
            await CreateTopView<TravelFindDialog>(GetDestroyCancellationToken());
        else if (!string.IsNullOrWhiteSpace(_sceneRecord.Text))
            HotfixApp.Instance().GetUIManager().AddTextNotificationId(_sceneRecord.Text);
    }

    protected override bool OnClose()
    {
        _timer?.Cancel();
        GetModule<GuideModule>().UnRegisterElement(GuideElement);
        return base.OnClose();
    }

    private void UpdateView()
    {
        bool isUnlock = _travelModule.IsTravelUnlock(_sceneRecord.Type, _sceneRecord.Condition);
        bool isHere = GetModule<SceneModule>().CurrentSceneId == SceneId;
        // Set before OpenInfo and UpdateButton, which read it. Only Paradise Bay turns a lock into
        // LearnMore: its state is then 2, and the button text becomes ID_TRAVEL_BUTTON_2.
        _state =
            isUnlock ? TravelState.Proceed
            : _type == TravelSceneType.ParadiseBay ? TravelState.LearnMore
            : TravelState.Locked;
        TextName.SetLocalizeId(_sceneRecord.Name);
        TextIntroduce.SetLocalizeId(_sceneRecord.Describe);
        SetLockText();
        ImageSelected.Active = _type == TravelSceneType.Activity;
        OpenInfo(text: _type != TravelSceneType.Activity, time: _type == TravelSceneType.Activity, image: false);
        // The "or" belongs to the pattern, so Main and Mystery both need an unlocked island where
        // the player is not at present.
        TagObj.Active = isUnlock && !isHere && _type is TravelSceneType.Main or TravelSceneType.Mystery;
        if (TagObj.Active)
        {
            Badge.SetContext(BadgeUtils.CombineBadgeId(BadgeIdDef.GotoListItem, SceneId));
            if (_type == TravelSceneType.Main)
                UpdateMain();
            else
                UpdateMystery();
        }
        // LearnMore does not count as locked here, so Paradise Bay keeps its normal colours
        // although OpenInfo shows its lock.
        ImageGray.Active = _state == TravelState.Locked;
        ImageBg.Material = LoadAsset<Material>(ImageGray.Active ? TravelImagePath.GrayMaterial : TravelImagePath.NormalMaterial);
        UpdateButton(isHere);
        TimeStart();
    }

    private void SetLockText()
    {
        // Only a level lock puts the condition into a shared text; the other kinds take the text
        // id from the row.
        if ((TravelLockType)_sceneRecord.Type == TravelLockType.LevelLock)
            TextLock.SetLocalizeId("ID_TRAVEL_LEVEL_LOCK", _sceneRecord.Condition);
        else
            TextLock.SetLocalizeId(_sceneRecord.Text.Trim());
    }

    /// <summary>Shows the chosen blocks of an unlocked island, or the lock.</summary>
    private void OpenInfo(bool text, bool time, bool image)
    {
        // Anything but Proceed counts as locked here, LearnMore included, and then the three info
        // blocks stay hidden whatever was asked for.
        bool isUnlock = _state == TravelState.Proceed;
        LockTextObj.Active = ImageLock.Active = !isUnlock;
        (TextInfo.Active, TimeInfo.Active, ImageInfo.Active) = (isUnlock && text, isUnlock && time, isUnlock && image);
    }

    /// <summary>The main island marks a waiting gift or parcel with a box.</summary>
    private void UpdateMain() => ImageBoxIcon.Active = HasGift || HasParcel;

    /// <summary>Murmur Isle shows a waiting gift or parcel in place of its description.</summary>
    private void UpdateMystery()
    {
        // Same order as ImageConditionList, so the first picture stays off. With only a gift
        // waiting this is false, false, true: the description goes and the third picture appears.
        bool[] waiting = [false, HasParcel, HasGift];
        ImageBoxIcon.Active = false;
        // Replaces the choice that UpdateView made with its own OpenInfo call, so it has to run
        // after that one.
        OpenInfo(text: !waiting.Contains(true), time: false, image: waiting.Contains(true));
        foreach (var (image, isShown) in ImageConditionList.Zip(waiting))
            image.Object.Active = isShown;
    }

    private void UpdateButton(bool isHere)
    {
        ImageTag.Active = isHere;
        Button.Object.Active = !isHere;
        TextButtonInfo.SetLocalizeId($"ID_TRAVEL_BUTTON_{(int)_state}");
        Button.Sprite = LoadAsset<Sprite>(
            _state switch
            {
                TravelState.Proceed => TravelImagePath.ProceedButtonPath,
                TravelState.LearnMore => TravelImagePath.LearnMoreButtonPath,
                _ => TravelImagePath.LockedButtonPath,
            }
        );
    }

    /// <summary>Counts down to the opening of the festival, or to its end.</summary>
    private void TimeStart()
    {
        // Each UpdateView ends here, so the old countdown is stopped first; otherwise several
        // would run side by side.
        _timer?.Cancel();
        if (_type != TravelSceneType.Activity || Festival is not { } festival)
            return;
        long endTime = festival.State == ActivityStateType.Waiting ? festival.OpenTime : festival.CloseTime;
        // An end that has passed starts no timer. This also ends the loop in which SetTime calls
        // UpdateView at zero and UpdateView comes back here.
        if (endTime <= ServerClock.Now)
            return;
        _timer = AttachTimer(1, () => SetTime(endTime), isLooped: true);
        // Shows the time at once instead of leaving the old text until the first tick.
        SetTime(endTime);
    }

    private void SetTime(long endTime)
    {
        long left = endTime - ServerClock.Now;
        TextTime.Value = TimeFormatUtils.TimeStampFormatNormal(Math.Max(0, left));
        // The value is whole, so below 1 means the end is reached: with both end and clock at 100,
        // the text shows 0 and UpdateView reads the festival again.
        if (left < 1)
            UpdateView();
    }
}
