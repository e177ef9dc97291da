namespace Hotfix.Game.Guide;

/// <summary>Something that the player does to end a step.</summary>
public abstract class GuideFinish(CancellationToken token, int guideGroupId, int guideStepId)
{
    protected CancellationToken Token { get; } = token;
    protected int GuideGroupId { get; } = guideGroupId;
    protected int GuideStepId { get; } = guideStepId;

    /// <summary>Begins to listen. False when the step's row describes nothing that could happen.</summary>
    public abstract bool SetupFinishCondition();

    public abstract void StopFinishCondition();

    /// <summary>Ends at once when the condition was met earlier.</summary>
    public abstract Task WaitForStepFinish();

    public override string ToString() => $"GroupId:{GuideGroupId},GuideStepId:{GuideStepId}";
}
