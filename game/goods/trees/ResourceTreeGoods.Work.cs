using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.Objects.Goods;

// A round of work: who does it, when it ends, and how it ends sooner.
public partial class ResourceTreeGoods
{
    /// <summary>Seconds. Every round lasts at least this long, and one that is no longer cannot be ended sooner.</summary>
    private const int FreeTime = 3;

    private const string StruckAnimation = "Struck",
        ChoppedAnimation = "Chopped";

    private readonly Borrowed<NormalWorkerEffect> _normalWorkerEffect = new();
    private readonly Borrowed<ActivityWorkEffect> _activityWorkEffect = new();
    private GameTimer? _timer;

    private int WorkTime => Entity.GetIntProperty(GoodsPropertyType.WorkTime);
    private long StartWorkerTime => Entity.GetLongProperty(GoodsPropertyType.StartWorkerTime);

    protected override bool OnClose()
    {
        base.OnClose();
        _timer?.Cancel();
        _normalWorkerEffect.GiveBack();
        _activityWorkEffect.GiveBack();
        return true;
    }

    /// <summary>Looks once a second whether the round is over. One that ended while nobody looked ends now.</summary>
    private void StartTimer()
    {
        _timer?.Cancel();
        if (CurrentStage != Stage.Felling)
            return;
        _timer = AttachTimer(1, CheckTime, isLooped: true);
        CheckTime();
    }

    private void CheckTime()
    {
        if (ServerClock.Now >= StartWorkerTime + Math.Max(WorkTime, FreeTime))
            FellingComplete();
    }

    private void FellingComplete()
    {
        if (!Entity.IsNearlyDone())
        {
            Logger.Warning(LogTagDef.View, "Felling Tree Not Can Complete!! time Not Arrive");
            return;
        }
        _timer?.Cancel();
        if (CurrentStage == Stage.Felling)
            _goodsModule.FellingResourcesComplete(Entity);
    }

    /// <summary>A tap while somebody works here.</summary>
    private async Task OfferToFinish()
    {
        if (WorkTime <= FreeTime)
            return;
        if (Entity.IsNearlyDone())
            _goodsModule.FellingResourcesComplete(Entity);
        else
            await OpenCompleteImmediately(
                CompleteWorking,
                seconds => _workerCountDownPopup.View?.PlayTimeReduceAnimation(seconds),
                () => _workerCountDownPopup.View?.TimeReduceComplete()
            );
    }

    private Task CompleteWorking()
    {
        if (CurrentStage == Stage.Felling) // the round may have ended under the dialog
            _goodsModule.FellingResourcesComplete(Entity);
        return Task.CompletedTask;
    }

    /// <summary>A worker comes; on festival islands an axe does it alone.</summary>
    private async Task StartWorkEffect()
    {
        if (SceneDef.IsActivityScene(GetModule<SceneModule>().CurrentSceneId))
        {
            if (_activityWorkEffect.View == null && await _activityWorkEffect.Take() is { } axe)
            {
                Place(axe);
                axe.Start();
                PlayAnimation(ChoppedAnimation);
            }
        }
        else if (_normalWorkerEffect.View == null && await _normalWorkerEffect.Take() is { } worker)
        {
            Place(worker);
            worker.Swings = () => PlayAnimation(StruckAnimation);
            worker.Start();
        }
    }

    /// <summary>The worker leaves at his own pace, also when the tree goes first.</summary>
    private async Task StopWorkEffect()
    {
        if (_activityWorkEffect.View != null)
            GoodsContent?.StopAnimation();
        _activityWorkEffect.View?.Stop();
        _activityWorkEffect.GiveBack();
        await _normalWorkerEffect.GiveBack(worker =>
        {
            worker.PlaceToParent(Transform.Parent, worldPositionStays: true);
            return worker.Stop();
        });
    }

    private void Place(GameObjectView effect)
    {
        effect.PlaceToParent(Transform, worldPositionStays: false);
        effect.SetLocalPosition(Vector3.Zero);
    }
}
