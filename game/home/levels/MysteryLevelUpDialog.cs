using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>A new level of the second island. A tap anywhere collects the presents. Open it with the trigger that has fired.</summary>
[Asset("Assets/Bundles/UI/UIView/LevelUp/Prefabs/MysteryLevelUpDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class MysteryLevelUpDialog : UIPanel
{
    /// <summary>Seconds that the icons fly; the window waits for them after it has closed.</summary>
    private const float FlyTime = .8f;

    [Component("SafeArea/TextLevel")]
    public UIText TextLevel = null!;

    [GameObject("SafeArea/RewardsContent/RewardEnergy")]
    public SceneObject EnergyObj = null!;

    [GameObject("SafeArea/RewardsContent/RewardDiamond")]
    public SceneObject DiamondObj = null!;

    [GameObject("SafeArea/RewardsContent/RewardCoin")]
    public SceneObject CoinObj = null!;

    [Component("SafeArea/RewardsContent/RewardEnergy/TextNum")]
    public UIText TextEnergy = null!;

    [Component("SafeArea/RewardsContent/RewardDiamond/TextNum")]
    public UIText TextDiamond = null!;

    [Component("SafeArea/RewardsContent/RewardCoin/TextNum")]
    public UIText TextCoin = null!;

    private LevelUpRewards? _rewards;
    private bool _isClose;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public async Task OnBtnCloseClick()
    {
        if (_isClose)
            return;
        _isClose = true;
        ReceiveReward().Forget();
        await AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken(), FlyTime);
        Recycle();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (
            context is not IUniversalTrigger trigger
            || trigger.GetResult<UTRSceneLevelUp>() is not { } levels
            || levels.OldLevel >= levels.Level
        )
            return Task.FromResult(false);
        InitUi(levels);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _rewards?.RefreshCounters(); // also when the dialog closes before the icons arrive
        return base.OnClose();
    }

    private void InitUi(UTRSceneLevelUp levels)
    {
        TextLevel.Value = levels.Level.ToString();
        _rewards = new(SceneDef.MysterySceneId, levels.Level, levels.OldLevel);
        ResetUi(EnergyObj, TextEnergy, _rewards.GetCount(ResourceType.Power));
        ResetUi(DiamondObj, TextDiamond, _rewards.GetCount(ResourceType.Diamond));
        ResetUi(CoinObj, TextCoin, _rewards.GetCount(ResourceType.Gold));
    }

    private async Task ReceiveReward()
    {
        _rewards!.Fly(ResourceType.Power, EnergyObj.Transform);
        _rewards.Fly(ResourceType.Gold, CoinObj.Transform);
        _rewards.Fly(ResourceType.Diamond, DiamondObj.Transform);
        await Wait.Seconds(FlyTime, GetDestroyCancellationToken());
        _rewards.RefreshCounters();
    }

    private static void ResetUi(SceneObject cell, UIText number, int count)
    {
        cell.Active = count > 0;
        number.Value = count.ToString();
    }
}
