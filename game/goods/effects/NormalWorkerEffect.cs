using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The worker who comes to a tree, works and goes away again.</summary>
[Asset("Assets/Bundles/Objects/Figures/NormalWorker/NormalWorker.prefab")]
public sealed class NormalWorkerEffect : GameObjectView
{
    private const int DisappearAnimDuration = 1000; // milliseconds
    private const string AnimNameAppear = "Appear",
        AnimNameStart = "Start",
        AnimNameDisappear = "Disappear";

    [Component("Content")]
    public Figure SkeletonComponent = null!;

    [GameObject("Stroke")]
    public SceneObject Stroke = null!;

    /// <summary>Called as each swing of the axe begins.</summary>
    public Action? Swings { get; set; }

    public void Start() => SkeletonComponent.Play(AnimNameAppear, loop: true);

    /// <summary>Plays the exit animation. The task ends when the worker is out of sight.</summary>
    public async Task Stop()
    {
        Stroke.Active = false;
        SkeletonComponent.Play(AnimNameDisappear, loop: false);
        await Wait.Milliseconds(DisappearAnimDuration, GetDestroyCancellationToken());
    }

    protected override Task<bool> OnOpen(object? context)
    {
        SkeletonComponent.Finished += AnimationStateOnComplete;
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        SkeletonComponent?.Finished -= AnimationStateOnComplete;
        return base.OnClose();
    }

    private void AnimationStateOnComplete(string finished)
    {
        if (finished == AnimNameAppear)
            SkeletonComponent.Play(AnimNameStart, loop: true);
        Stroke.Active = false;
        if (finished == AnimNameDisappear)
            return;
        Stroke.Active = true;
        Swings?.Invoke();
    }
}
