namespace Hotfix.Engine.State;

public interface IGameStateManager
{
    void AddState(SimpleState state);
    void AddState<T>()
        where T : SimpleState, new();
    Task RemoveState(SimpleState state);
    SimpleState? GetCurrentState();

    /// <summary>Returns at once. Requests are carried out one after another, in their order.</summary>
    void ChangeState(GameStateName stateName, object? context = null);
}
