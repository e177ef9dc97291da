using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.Objects.Goods;

// One round of felling: the worker effect, the timer, and finishing early.
public partial class ResourceTreeGoods
{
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
        _normalWorkerEffect.Return();
        _activityWorkEffect.Return();
        return true;
    }

    /// <summary>Checks now and then once a second whether the round is over.</summary>
    private void StartTimer()
    {
        _timer?.Cancel();
        if (!IsFellingTree)
            return;
        _timer = AttachTimer(1, UpdateTimer, isLooped: true);
        UpdateTimer();
    }

    private void UpdateTimer()
    {
        if (ServerClock.Now >= StartWorkerTime + Math.Max(WorkTime, ItemWait.Shortest))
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
        if (IsFellingTree)
            Board.FellingResourcesComplete(Entity);
    }

    /// <summary>Handles a tap during a round.</summary>
    private async Task OfferToFinish()
    {
        if (WorkTime <= ItemWait.Shortest)
            return;
        if (Entity.IsNearlyDone())
            Board.FellingResourcesComplete(Entity);
        else
            await OpenCompleteImmediately(
                CompleteWorking,
                seconds => _workerCountDownPopup.View?.PlayTimeReduceAnimation(seconds),
                () => _workerCountDownPopup.View?.TimeReduceComplete()
            );
    }

    private Task CompleteWorking()
    {
        if (IsFellingTree) // the round may have ended while the dialog was open
            Board.FellingResourcesComplete(Entity);
        return Task.CompletedTask;
    }

    /// <summary>Shows the worker or, on festival islands, an axe that swings by itself.</summary>
    private Task StartWorkEffect() =>
        SceneDef.IsActivityScene(GetModule<SceneModule>().CurrentSceneId) ? ActivityWorkStart() : WorkerStart();

    private async Task ActivityWorkStart()
    {
        if (_activityWorkEffect.View != null || await _activityWorkEffect.Rent() is not { } axe)
            return;
        Place(axe);
        axe.Start();
        PlayAnimation(ChoppedAnimation);
    }

    private async Task WorkerStart()
    {
        if (_normalWorkerEffect.View != null || await _normalWorkerEffect.Rent() is not { } worker)
            return;
        Place(worker);
        worker.Swings = () => PlayAnimation(StruckAnimation);
        worker.Start();
    }

    /// <summary>The worker is moved out of this view first, so that his exit animation goes on if the tree is removed.</summary>
    private async Task StopWorkEffect()
    {
        if (_activityWorkEffect.View != null)
            GoodsContent?.StopAnimation();
        _activityWorkEffect.View?.Stop();
        _activityWorkEffect.Return();
        await _normalWorkerEffect.Return(worker =>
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
