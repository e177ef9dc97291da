using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>One step of a growth fund: the level that it needs and the energy that it pays. Open it with (festival id, step).</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityGrowFundAward.prefab")]
public sealed class ActivityGrowFundAward : UIItem
{
    private const string LevelText = "ID_ACTIVITY_GROW_FUND_LEVEL";

    /// <summary>Milliseconds until the counter shows the energy.</summary>
    private const int PowerDelay = 1000;

    [GameObject("Normal")]
    public SceneObject Normal = null!;

    [Component("Normal/PowerImage")]
    public UIImage PowerImage = null!;

    [Component("Normal/TextPower")]
    public UIText TextPower = null!;

    [Component("Normal/TextLevel")]
    public UIText TextLevel = null!;

    [Component("Normal/ButtonRecv")]
    public UIImage ButtonRecv = null!;

    [GameObject("Normal/ButtonLack")]
    public SceneObject ButtonLack = null!;

    [GameObject("Claimed")]
    public SceneObject Claimed = null!;

    [Component("Claimed/PowerImageClaimed")]
    public UIImage PowerImageClaimed = null!;

    [Component("Claimed/TextPowerClaimed")]
    public UIText TextPowerClaimed = null!;

    [Component("Claimed/TextLevelClaimed")]
    public UIText TextLevelClaimed = null!;

    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    private int _activityId,
        _index;

    private Clientproto.CommActAward Step => _activityModule.ActDic[_activityId].AwardList[_index];
    private bool IsReached => GetModule<SceneModule>().CurrentLevel >= Step.Level;

    [ComponentEvent("Normal/ButtonRecv", ViewEventType.ButtonClick)]
    [ComponentEvent("Normal/ButtonLack", ViewEventType.ButtonClick)]
    public void OnReceiveClick()
    {
        if (!IsReached || !_activityModule.AddPower(_activityId, _index, PowerDelay))
        {
            HotfixApp.Instance().GetUIManager().AddTextNotificationId(IsReached ? "ID_200161" : "ID_200101");
            return;
        }
        RewardFlight.Start(PowerImage.Transform, ResourceType.Power, Step.Spirit);
        UpdateView();
    }

    [Event(EventIdDef.SceneLevelChange)]
    public void OnLevelChange(IEvent e) => UpdateView();

    protected override Task<bool> OnOpen(object? context)
    {
        (_activityId, _index) = ((int, int))context!;
        UpdateView();
        return base.OnOpen(context);
    }

    private void UpdateView()
    {
        TextLevel.SetLocalizeId(LevelText, Step.Level);
        TextLevelClaimed.SetLocalizeId(LevelText, Step.Level);
        TextPower.Value = TextPowerClaimed.Value = $"{Step.Spirit}";
        Claimed.Active = _activityModule.CheckGrowFundHasRecv(_activityId, _index);
        Normal.Active = !Claimed.Active;
        (ButtonRecv.Object.Active, ButtonLack.Active) = (IsReached, !IsReached);
        ButtonRecv.Grayed = !_activityModule.CheckGrowFundHasBuy(_activityId);
        if (!string.IsNullOrWhiteSpace(Step.ImageBg))
            PowerImage.Sprite = PowerImageClaimed.Sprite = LoadAsset<Sprite>(PathDef.ActivityDir + Step.ImageBg);
    }
}
