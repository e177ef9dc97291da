namespace Hotfix.Engine.State;

/// <summary>A state of the game. Each step begins when the one before it has ended; those of leaving get no context.</summary>
public abstract class SimpleState
{
    public abstract GameStateName GetName();

    public virtual Task BeforeEnter(object? context) => Task.CompletedTask;

    public virtual Task Enter(object? context) => Task.CompletedTask;

    public virtual Task AfterEnter(object? context) => Task.CompletedTask;

    public virtual Task BeforeLeave(object? context) => Task.CompletedTask;

    public virtual Task Leave(object? context) => Task.CompletedTask;

    public virtual Task AfterLeave(object? context) => Task.CompletedTask;
}
