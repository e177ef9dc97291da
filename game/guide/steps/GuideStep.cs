using GameEngine;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>
/// One step of a lesson. Its overlays, listeners and finish condition end with it. A step whose overlay or target is missing is skipped,
/// because the player could never finish it.
/// </summary>
public abstract class GuideStep(GuideConf_GuideStep_Record row)
{
    /// <summary>Seconds in which the player watches the result of a move before the lesson goes on.</summary>
    private const float ResultSeconds = 1.1f;

    private readonly GuidePreparation _preparation = new(row);
    private readonly List<View> _overlays = [];
    private readonly List<uint> _listeners = [];
    private GuideFinish? _condition;
    private bool _isFinished;

    protected GuideConf_GuideStep_Record GuideStepRecord { get; } = row;
    protected int GuideGroupId => GuideStepRecord.GroupId;
    protected int GuideStepId => GuideStepRecord.StepId;
    protected CancellationToken Token { get; private set; }

    /// <summary>Called last when the step has been undone.</summary>
    public Action? FinishAction { get; set; }

    public void Setup(CancellationToken token) => Token = token;

    /// <summary>Runs the step and undoes its preparation when the player has done it.</summary>
    public async Task StartGuideStep()
    {
        await Run();
        // Overlays also close when the game shuts down; that must not count as a step taken.
        await Wait.EndOfFrame(Token);
        FinishGuideStep();
    }

    /// <summary>Undoes all that the step has done to the board and the screen.</summary>
    public void FinishGuideStep()
    {
        if (_isFinished)
            return;
        _isFinished = true;
        _condition?.StopFinishCondition();
        _listeners.ForEach(listener => GameEvents.Dispatcher.RemoveEventListener(listener));
        CloseOverlays();
        _preparation.GuideStepFinish();
        FinishAction?.Invoke();
    }

    /// <summary>Ends when the player has done what the step asks for.</summary>
    protected abstract Task Run();

    protected void GuidePrepare() => _preparation.GuidePrepare(GetType().Name);

    protected GuideParameterContext GetParameterContext() => new(GuideGroupId, GuideStepId, FinishGuideStep);

    /// <summary>Null when the row has no condition that could be met.</summary>
    protected GuideFinish? SetupFinishCondition()
    {
        _condition = GuideFinishConditionFactory.CreateGuideFinishCondition(GuideGroupId, GuideStepId, Token);
        return _condition?.SetupFinishCondition() == true ? _condition : null;
    }

    protected void Listen(EventIdDef eventId, Action<IEvent> listener) =>
        _listeners.Add(GameEvents.Dispatcher.AddEventListener(e => listener(e), (int)eventId));

    protected Task<T?> OpenOverlay<T>()
        where T : UIPanel => OpenOverlay(View.CreateTopView<T>(Token, GetParameterContext()));

    /// <summary>Logs an error and returns null when the overlay cannot be opened.</summary>
    protected async Task<T?> OpenOverlay<T>(Task<T?> opening)
        where T : UIPanel
    {
        try
        {
            if (await opening is { } overlay)
            {
                _overlays.Add(overlay);
                return overlay;
            }
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Logger.Error(LogTagDef.Guide, "{0}", error);
        }
        Logger.Error(LogTagDef.Guide, "The overlay of lesson {0}, step {1} could not be opened", GuideGroupId, GuideStepId);
        return null;
    }

    /// <summary>Closes the overlays for a moment to show the result of the player's move, while taps stay blocked.</summary>
    protected async Task ShowResult()
    {
        CloseOverlays();
        GameEvents.Dispatch(EventIdDef.SetGuideHelpMask, true);
        await Wait.Seconds(ResultSeconds, Token);
        GameEvents.Dispatch(EventIdDef.SetGuideHelpMask, false);
    }

    protected void LogSkipped(string reason) =>
        Logger.Warning(LogTagDef.Guide, "Lesson {0} goes on without step {1}: {2}", GuideGroupId, GuideStepId, reason);

    private void CloseOverlays()
    {
        _overlays.ForEach(overlay => overlay.Recycle());
        _overlays.Clear();
    }
}
