namespace Hotfix.Game.Guide;

/// <summary>A condition that ends a step when the player does something on the board.</summary>
public abstract class GuideFinish(CancellationToken token, int guideGroupId, int guideStepId)
{
    protected CancellationToken Token { get; } = token;
    protected int GuideGroupId { get; } = guideGroupId;
    protected int GuideStepId { get; } = guideStepId;

    /// <summary>Starts listening. Returns false when the step's row names no valid condition.</summary>
    public abstract bool SetupFinishCondition();

    public abstract void StopFinishCondition();

    /// <summary>Completes when the condition is met, or at once if it was met before this call.</summary>
    public abstract Task WaitForStepFinish();

    public override string ToString() => $"GroupId:{GuideGroupId},GuideStepId:{GuideStepId}";
}
