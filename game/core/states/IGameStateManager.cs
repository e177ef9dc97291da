namespace Hotfix.Engine.State;

public interface IGameStateManager
{
    void AddState(SimpleState state);
    void AddState<T>()
        where T : SimpleState, new();
    Task RemoveState(SimpleState state);
    SimpleState? GetCurrentState();

    /// <summary>Queues the change and returns at once. Changes run one at a time, in request order.</summary>
    void ChangeState(GameStateName stateName, object? context = null);
}
