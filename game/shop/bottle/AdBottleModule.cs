using System.Globalization;
using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>
/// The drifting bottle: gold and diamonds for a video, a few times a day. Whether one waits is stored in the local preferences.
/// </summary>
public sealed class AdBottleModule : ModuleBase
{
    private const string PrefsKeyState = "AdBottleState",
        PrefsKeyStamp = "AdBottleReceivedStamp";
    private const float TimerInterval = 1;

    /// <summary>Milliseconds in which the reward flies to its counters.</summary>
    private const int RewardDelay = 800;

    private AdBottleState _state;
    private long _receivedStamp;
    private int _timerHandle;

    public static bool IsOn => FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyPiaoliuEnable) != 0;

    /// <summary>The reward text; only its gold and diamonds are granted.</summary>
    public static string AdBottleReward => FunctionUtils.GetStringValue(FunctionIdDef.AdBottleReward);

    private static PlayerModule Player => GetModule<PlayerModule>();

    [Event(EventIdDef.EnterGame)]
    public void OnEnterGame(IEvent e)
    {
        if (!IsOn)
            return;
        LoadAdBottleData();
        StartTimer();
    }

    public void StartTimer()
    {
        StopTimer();
        _timerHandle = LoopCall(TimerInterval, TimerAction, immediately: true);
    }

    public void StopTimer()
    {
        RemoveTimer(_timerHandle);
        _timerHandle = 0;
    }

    public AdBottleState GetBottleState() => _state;

    /// <summary>Grants the reward after the video, flies it from a world position, and starts the cooldown.</summary>
    public void ReceiveBottle(Vector3 position)
    {
        if (_state == AdBottleState.Disable)
            return;
        var effect = new UIPlayEffectEventContext(position, 0);
        foreach (var reward in RewardUtils.TravelRewards(AdBottleReward)) // first, so that a bad text does not cost the bottle
            if (reward.RewardType is RewardTypeDef.Gold or RewardTypeDef.Diamond)
                effect.ResourcesContexts.Add(new(RewardUtils.GetResourceTypeByRewardType(reward.RewardType), reward.Count));
        SaveAdBottleState(AdBottleState.Disable);
        AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.BottleAd);
        foreach (var (type, count) in effect.ResourcesContexts)
            Player.AddPlayerResources(type, count, RewardDelay, sendEvent: true);
        GameEvents.Dispatch(EventIdDef.UIPlayEffect, effect);
        GameEvents.Dispatch(EventIdDef.AdBottleReceived);
    }

    /// <summary>The stamp is only loaded and saved. <see cref="AdvertisingUtils"/> keeps the cooldown, as for all videos.</summary>
    public void SaveAdBottleStamp()
    {
        PlayerPrefsUtils.SetString(PrefsKeyStamp, Player.UID, _receivedStamp.ToString(CultureInfo.InvariantCulture));
        PlayerPrefsUtils.Save();
    }

    private void LoadAdBottleData()
    {
        _state = (AdBottleState)PlayerPrefsUtils.GetInt(PrefsKeyState, Player.UID);
        if (long.TryParse(PlayerPrefsUtils.GetString(PrefsKeyStamp, Player.UID, "0"), CultureInfo.InvariantCulture, out long stamp))
            _receivedStamp = stamp;
    }

    private void TimerAction()
    {
        if (
            _state == AdBottleState.Enable
            || GetModule<UiBlockingModule>().GetLockState(UiBlockType.AdBottle)?.IsUnLocked() != true
            || !AdvertisingUtils.CanShowAdvertising(AdvertisingType.BottleAd)
        )
            return;
        SaveAdBottleState(AdBottleState.Enable);
        GameEvents.Dispatch(EventIdDef.AdBottleCreated);
    }

    private void SaveAdBottleState(AdBottleState state)
    {
        PlayerPrefsUtils.SetInt(PrefsKeyState, Player.UID, (int)(_state = state));
        PlayerPrefsUtils.Save();
    }
}
