using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Announces a festival's step and its energy, which the module has already paid. Open it with the trigger of the step.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityAwardPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class ActivityAwardPanel : ChoicePanel
{
    [Component("Panel/Title")]
    public UIText Title = null!;

    [Component("Panel/TextStep")]
    public UIText TextStep = null!;

    [Component("Panel/TextProgress")]
    public UIText TextProgress = null!;

    [Component("Panel/TextNum")]
    public UIText TextNum = null!;

    [Component("Panel/ImagePower")]
    public UIImage ImagePower = null!;

    [Component("/")]
    public Animation Ani = null!;

    private int _getNum;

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
        RewardFlight.Start(ImagePower.Transform, ResourceType.Power, _getNum);
        return Ani.PlayUntilFinished("HeBingJingSaiOff", GetDestroyCancellationToken());
    }

    private void Init(int activityId, int level)
    {
        var activity = GetModule<ActivityModule>().ActDic[activityId];
        var steps = activity.AwardList;
        Title.SetLocalizeId(activity.Name);
        TextStep.SetLocalizeId(
            level == steps.Count - 1 ? "ID_FEST_LAST_STEP"
            : level == 0 ? "ID_FEST_FIRST_STEP"
            : "ID_FEST_STEP"
        );
        TextProgress.SetLocalizeId("ID_AWARD_PROGRESS", level + 1, steps.Count);
        _getNum = steps[level].Spirit;
        TextNum.Value = $"{_getNum}";
    }
}
