using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Celebrates a festival's step and gives its energy when it is closed. Open it with the trigger of the step.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityAwardPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class ActivityAwardPanel : ChoicePanel
{
    /// <summary>Milliseconds until the counter shows the energy.</summary>
    private const int PowerDelay = 1000;

    [Component("Panel/TextProgress")]
    public UIText TextProgress = null!;

    [Component("Panel/TextNum")]
    public UIText TextNum = null!;

    [Component("Panel/ImagePower")]
    public UIImage ImagePower = null!;

    [Component("/")]
    public Animation Ani = null!;

    private int _getNum;

    /// <summary>Gives energy to the island on screen; it flies from the picture to its counter.</summary>
    public static void AddPower(int num, Transform picture)
    {
        RewardUtils.Grant(ResourceType.Power, num, PowerDelay);
        RewardFlight.Start(picture, ResourceType.Power, num);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task CloseBtn() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        if (SceneDef.IsActivityScene(GetModule<SceneModule>().CurrentSceneId))
            ImagePower.Sprite = LoadAsset<Sprite>(PathDef.ActivityDir + "ActivityIcon1.png");
        if ((context as IUniversalTrigger)?.GetResult<UTRActivityLevelUp>() is { } step)
            Init(step.ActId, step.Level);
        return base.OnOpen(context);
    }

    protected override Task PlayClose()
    {
        AddPower(_getNum, ImagePower.Transform);
        return Ani.PlayUntilFinished("HeBingJingSaiOff", GetDestroyCancellationToken());
    }

    private void Init(int activityId, int level)
    {
        var steps = GetModule<ActivityModule>().ActDic[activityId].AwardList;
        TextProgress.SetLocalizeId("ID_AWARD_PROGRESS", level + 1, steps.Count);
        _getNum = steps[level].Spirit;
        TextNum.Value = $"{_getNum}";
    }
}
