namespace Hotfix.Game.Guide;

/// <summary>One run of a lesson: its steps in the order of their ids.</summary>
public sealed class GuideGroup(
    int groupId,
    CancellationToken token,
    Action<int, int>? startGuideStep,
    Action<int, int>? completeGuideStep,
    Func<int, Task>? completeGuideGroup
)
{
    private readonly SortedDictionary<int, GuideStep> _guideSteps = CreateSteps(groupId);
    private int _currentStepId;

    /// <summary>Runs all steps. A step that fails or is cancelled is undone, and the lesson is then not completed.</summary>
    public async Task RunGuideGroup()
    {
        try
        {
            foreach (var (stepId, step) in _guideSteps.ToList())
            {
                token.ThrowIfCancellationRequested();
                _currentStepId = stepId;
                startGuideStep?.Invoke(groupId, stepId);
                step.Setup(token);
                await step.StartGuideStep();
                completeGuideStep?.Invoke(groupId, stepId);
            }
        }
        catch
        {
            StopGuideGroup();
            throw;
        }
        if (completeGuideGroup != null)
            await completeGuideGroup(groupId);
    }

    /// <summary>Undoes the running step and drops the others.</summary>
    public void StopGuideGroup()
    {
        _guideSteps.GetValueOrDefault(_currentStepId)?.FinishGuideStep();
        _guideSteps.Clear();
    }

    private static SortedDictionary<int, GuideStep> CreateSteps(int groupId)
    {
        var steps = new SortedDictionary<int, GuideStep>();
        foreach (var row in GuideUtils.GetAllGuideStep(groupId))
            if (GuideStepFactory.CreateGuideStep(groupId, row.StepId) is { } step)
                steps[row.StepId] = step;
        return steps;
    }
}
