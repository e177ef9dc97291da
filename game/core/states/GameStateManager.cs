/*
 * Feeds one state machine from a queue, so that two changes never overlap. ChangeState adds a
 * request and starts the loop unless it is running; the loop then works until the queue is empty.
 * A state must be added before a request for it runs, or the change fails after the old state has
 * left.
 */
using GameEngine;

namespace Hotfix.Engine.State;

public sealed class GameStateManager : ClientManager, IGameStateManager
{
    private readonly SimpleStateMachine _fsm = new();
    private readonly Queue<StateContext> _contextQueue = new();
    private bool _changing;

    public override Task Activate() => Task.CompletedTask;

    public override Task Deactivate() => _fsm.LeaveCurrentState();

    public void AddState(SimpleState state) => _fsm.AddState(state);

    public void AddState<T>()
        where T : SimpleState, new() => AddState(new T());

    public Task RemoveState(SimpleState state) => _fsm.RemoveState(state);

    public SimpleState? GetCurrentState() => _fsm.GetCurrentState();

    public void ChangeState(GameStateName stateName, object? context = null)
    {
        _contextQueue.Enqueue(new(stateName, context));
        // A request made inside a state's hook only joins the queue, and the running loop picks it
        // up later.
        if (!_changing)
            LoopDequeueAndChangeState().Forget();
    }

    private async Task LoopDequeueAndChangeState()
    {
        // Set before the first await, so that a call arriving during a change does not start a
        // second loop.
        _changing = true;
        while (_contextQueue.TryDequeue(out var request))
            await ChangeStateInternal(request);
        _changing = false;
    }

    /// <summary>A failed change leaves no screen to play on, so it shows the quit dialog. Queued changes still run.</summary>
    private async Task ChangeStateInternal(StateContext request)
    {
        try
        {
            await _fsm.ChangeState(request.StateName, request.Data);
        }
        catch (Exception error)
        {
            Logger.Error(LogTagDef.Game, "The change to {0} failed: {1}", request.StateName, error);
            QuitDialog.Show("ID_ERROR_CANNOT_GO_ON");
        }
    }
}
