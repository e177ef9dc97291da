using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>A new level of the main island and its presents, which a video doubles. Open it with the trigger that has fired.</summary>
[Asset("Assets/Bundles/UI/UIView/LevelUp/Prefabs/LevelUpDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class LevelUpDialog : UIPanel
{
    private const int MaxEffectCount = 6;
    private const int MainSceneId = SceneDef.MainSceneId;
    private const string CloseClip = "ShengjiXiaoShi";

    /// <summary>Milliseconds: how long taps are ignored after opening, how long the icons fly, and how long the closing takes.</summary>
    private const int MinShowTime = 2000,
        FlyTime = 800,
        CloseTime = 1000;

    [Component("SafeArea/ImageBG/TextLevel")]
    public UIText TextLevel = null!;

    [GameObject("SafeArea/Rewards/RewardsArea/RewardEnergy")]
    public SceneObject RewardEnergy = null!;

    [GameObject("SafeArea/Rewards/RewardsArea/RewardCoin")]
    public SceneObject RewardCoin = null!;

    [GameObject("SafeArea/Rewards/RewardsArea/RewardDiamond")]
    public SceneObject RewardDiamond = null!;

    [Component("SafeArea/Rewards/RewardsArea/RewardEnergy/TextNum")]
    public UIText EnergyNum = null!;

    [Component("SafeArea/Rewards/RewardsArea/RewardCoin/TextNum")]
    public UIText CoinNum = null!;

    [Component("SafeArea/Rewards/RewardsArea/RewardDiamond/TextNum")]
    public UIText DiamondNum = null!;

    [GameObject("ButtonAd")]
    public SceneObject ButtonAd = null!;

    private UTRSceneLevelUp _levels = new(0, 0);
    private LevelUpRewards? _rewards;

    /// <summary>True while taps are ignored: just after opening, during a video and while closing.</summary>
    private bool _isBusy;

    private static bool CanDouble =>
        FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) == 1
        && GetModule<SceneModule>().CurrentLevel <= FunctionUtils.GetIntValue(FunctionIdDef.DoubleLevelUpRewardLevel);

    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public async Task OnButtonCloseClick()
    {
        if (_isBusy)
            return;
        _isBusy = true;
        await CollectAndClose();
    }

    [ComponentEvent("ButtonAd", ViewEventType.ButtonClick)]
    public async Task OnButtonAdClick()
    {
        if (_isBusy || !CanDouble)
            return;
        _isBusy = true;
        _isBusy = await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken());
        if (!_isBusy)
            return;
        GrantAgain();
        await CollectAndClose();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (
            context is not IUniversalTrigger trigger
            || trigger.GetResult<UTRSceneLevelUp>() is not { } levels
            || levels.OldLevel >= levels.Level
        )
            return Task.FromResult(false);
        _levels = levels;
        UpdateView();
        DelayOpenCloseButton().Forget();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _rewards?.RefreshCounters(); // also when a scene change closes the dialog early
        return base.OnClose();
    }

    private void UpdateView()
    {
        _rewards = new(MainSceneId, _levels.Level, _levels.OldLevel);
        TextLevel.Value = _levels.Level.ToString();
        Show(RewardEnergy, EnergyNum, ResourceType.Power);
        Show(RewardCoin, CoinNum, ResourceType.Gold);
        Show(RewardDiamond, DiamondNum, ResourceType.Diamond);
        ButtonAd.Active = CanDouble;
    }

    private void Show(SceneObject cell, UIText number, ResourceType type)
    {
        int count = _rewards!.GetCount(type);
        cell.Active = count > 0;
        number.Value = count.ToString();
    }

    private async Task DelayOpenCloseButton()
    {
        _isBusy = true;
        await Wait.Milliseconds(MinShowTime, GetDestroyCancellationToken());
        _isBusy = false;
    }

    private async Task CollectAndClose()
    {
        ReceiveReward().Forget();
        AnimationUtils.ResetThenPlayByName(Transform, CloseClip);
        await Wait.Milliseconds(CloseTime, GetDestroyCancellationToken());
        Recycle();
    }

    /// <summary>Flies the rewards to the counters, which count up on their arrival.</summary>
    private async Task ReceiveReward()
    {
        _rewards!.Fly(ResourceType.Power, RewardEnergy.Transform, MaxEffectCount);
        _rewards.Fly(ResourceType.Gold, RewardCoin.Transform, MaxEffectCount);
        _rewards.Fly(ResourceType.Diamond, RewardDiamond.Transform, MaxEffectCount);
        await Wait.Milliseconds(FlyTime, GetDestroyCancellationToken());
        _rewards.RefreshCounters();
    }

    private void GrantAgain()
    {
        foreach (var (type, count) in LevelUtils.GetUpgradeReward(MainSceneId, _levels.Level, _levels.OldLevel))
            Purse.Add(type, count);
    }
}
