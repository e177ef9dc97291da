namespace Hotfix.Engine.State;

public sealed class SimpleStateMachine
{
    private readonly Dictionary<GameStateName, SimpleState> _states = [];
    private SimpleState? _current;

    /// <summary>Returns null during a change, once the old state has left.</summary>
    public SimpleState? GetCurrentState() => _current;

    public SimpleState GetState(GameStateName name) => _states[name];

    public IReadOnlyCollection<SimpleState> GetAllStates() => _states.Values;

    /// <summary>Replaces a state of the same name.</summary>
    public void AddState(SimpleState state) => _states[state.GetName()] = state;

    /// <summary>If the state is current, its leave hooks run first.</summary>
    public async Task RemoveState(SimpleState state)
    {
        if (_current == state)
            await LeaveCurrentState();
        _states.Remove(state.GetName());
    }

    public Task RemoveStateByName(GameStateName name) => _states.TryGetValue(name, out var state) ? RemoveState(state) : Task.CompletedTask;

    /// <summary>A change to the current state leaves it and enters it again.</summary>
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
            await Leave(state);
        }
        finally
        {
            // A state that fails to leave would otherwise fail again at every later change.
            _current = null;
        }
    }

    /// <summary>Runs the leave hooks of a state. If it is not the current state, the current one stays.</summary>
    public Task LeaveState(GameStateName name) => _states[name] == _current ? LeaveCurrentState() : Leave(_states[name]);

    /// <summary>The state becomes current when its enter hooks have completed. The previous state is not left.</summary>
    public async Task EnterState(GameStateName name, object? context)
    {
        var state = _states[name];
        await state.BeforeEnter(context);
        await state.Enter(context);
        await state.AfterEnter(context);
        _current = state;
    }

    private static async Task Leave(SimpleState state)
    {
        await state.BeforeLeave(null);
        await state.Leave(null);
        await state.AfterLeave(null);
    }
}
