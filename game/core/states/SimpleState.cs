namespace Hotfix.Engine.State;

/// <summary>A game state. Each hook starts when the previous one has completed. The leave hooks get no context.</summary>
public class SimpleState
{
    public virtual GameStateName GetName() => GameStateName.Undefined;

    public virtual Task BeforeEnter(object? context) => Task.CompletedTask;

    public virtual Task Enter(object? context) => Task.CompletedTask;

    public virtual Task AfterEnter(object? context) => Task.CompletedTask;

    public virtual Task BeforeLeave(object? context) => Task.CompletedTask;

    public virtual Task Leave(object? context) => Task.CompletedTask;

    public virtual Task AfterLeave(object? context) => Task.CompletedTask;
}
