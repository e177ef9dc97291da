namespace Hotfix.Game.Guide;

public static class GuideFinishConditionFactory
{
    /// <summary>Null for a step without a condition.</summary>
    public static GuideFinish? CreateGuideFinishCondition(int groupId, int stepId, CancellationToken token) =>
        GuideUtils.GetGuideStep(groupId, stepId) is { StepFinishConditionType: (int)GuideFinishDef.Trigger }
            ? new GuideFinishUniversalTrigger(token, groupId, stepId)
            : null;
}
