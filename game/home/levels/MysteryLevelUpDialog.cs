using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>A new level of the second island. A tap anywhere collects the presents. Open it with the trigger that has fired.</summary>
[Asset("Assets/Bundles/UI/UIView/LevelUp/Prefabs/MysteryLevelUpDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.LevelUp, SoundIdDef.None)]
public sealed class MysteryLevelUpDialog : LevelUpWindow
{
    [Component("SafeArea/TextLevel")]
    public UIText TextLevel = null!;

    [GameObject("SafeArea/RewardsContent/RewardEnergy")]
    public SceneObject EnergyObj = null!;

    [GameObject("SafeArea/RewardsContent/RewardDiamond")]
    public SceneObject DiamondObj = null!;

    [GameObject("SafeArea/RewardsContent/RewardCoin")]
    public SceneObject CoinObj = null!;

    protected override int SceneId => SceneDef.MysterySceneId;
    protected override UIText LevelText => TextLevel;
    protected override (ResourceType, SceneObject)[] Cells =>
        [(ResourceType.Power, EnergyObj), (ResourceType.Gold, CoinObj), (ResourceType.Diamond, DiamondObj)];

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public async Task OnBtnCloseClick()
    {
        if (IsBusy)
            return;
        IsBusy = true;
        FlyPresents().Forget();
        await AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken(), FlyTime);
        Recycle();
    }
}
