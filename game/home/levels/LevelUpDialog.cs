using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>A new level of the main island and its presents, which a video doubles. Open it with the trigger that has fired.</summary>
[Asset("Assets/Bundles/UI/UIView/LevelUp/Prefabs/LevelUpDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class LevelUpDialog : LevelUpWindow
{
    private const string CloseClip = "ShengjiXiaoShi";

    /// <summary>Milliseconds that the closing takes.</summary>
    private const int CloseTime = 1000;

    [Component("SafeArea/ImageBG/TextLevel")]
    public UIText TextLevel = null!;

    [GameObject("SafeArea/Rewards/RewardsArea/RewardEnergy")]
    public SceneObject RewardEnergy = null!;

    [GameObject("SafeArea/Rewards/RewardsArea/RewardCoin")]
    public SceneObject RewardCoin = null!;

    [GameObject("SafeArea/Rewards/RewardsArea/RewardDiamond")]
    public SceneObject RewardDiamond = null!;

    [GameObject("ButtonAd")]
    public SceneObject ButtonAd = null!;

    [SubView("ButtonAd/Video")]
    public VideoIcon VideoIcon = null!;

    protected override int SceneId => SceneDef.MainSceneId;
    protected override int MostIcons => 6;
    protected override UIText LevelText => TextLevel;
    protected override (ResourceType, SceneObject)[] Cells =>
        [(ResourceType.Power, RewardEnergy), (ResourceType.Gold, RewardCoin), (ResourceType.Diamond, RewardDiamond)];

    private static bool CanDouble =>
        FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) == 1
        && GetModule<SceneModule>().CurrentLevel <= FunctionUtils.GetIntValue(FunctionIdDef.DoubleLevelUpRewardLevel);

    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public async Task OnButtonCloseClick()
    {
        if (IsBusy)
            return;
        IsBusy = true;
        await CollectAndClose();
    }

    [ComponentEvent("ButtonAd", ViewEventType.ButtonClick)]
    public async Task OnButtonAdClick()
    {
        if (IsBusy)
            return;
        IsBusy = true;
        IsBusy = await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken());
        if (!IsBusy)
            return;
        GrantAgain();
        await CollectAndClose();
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        ButtonAd.Active = CanDouble;
        return true;
    }

    private async Task CollectAndClose()
    {
        FlyPresents().Forget();
        AnimationUtils.ResetThenPlayByName(Transform, CloseClip);
        await Wait.Milliseconds(CloseTime, GetDestroyCancellationToken());
        Recycle();
    }

    private void GrantAgain()
    {
        foreach (var (type, count) in LevelUtils.GetUpgradeReward(SceneId, Levels.Level, Levels.OldLevel))
            Purse.Add(type, count);
    }
}
