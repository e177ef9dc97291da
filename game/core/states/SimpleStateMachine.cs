namespace Hotfix.Engine.State;

public sealed class SimpleStateMachine
{
    private readonly Dictionary<GameStateName, SimpleState> _states = [];
    private SimpleState? _current;

    /// <summary>None between two states.</summary>
    public SimpleState? GetCurrentState() => _current;

    /// <summary>Replaces one of the same name.</summary>
    public void AddState(SimpleState state) => _states[state.GetName()] = state;

    /// <summary>The current one leaves first.</summary>
    public async Task RemoveState(SimpleState state)
    {
        if (_current == state)
            await LeaveCurrentState();
        _states.Remove(state.GetName());
    }

    /// <summary>Also to the state that is current already: it leaves and enters again.</summary>
    public async Task ChangeState(GameStateName name, object? context)
    {
        await LeaveCurrentState();
        await EnterState(name, context);
    }

    public async Task LeaveCurrentState()
    {
        if (_current is not { } state)
            return;
        try
        {
            await state.BeforeLeave(null);
            await state.Leave(null);
            await state.AfterLeave(null);
        }
        finally
        {
            // A state that fails to leave would otherwise fail again at every later change.
            _current = null;
        }
    }

    private async Task EnterState(GameStateName name, object? context)
    {
        var state = _states[name];
        await state.BeforeEnter(context);
        await state.Enter(context);
        await state.AfterEnter(context);
        _current = state;
    }
}
