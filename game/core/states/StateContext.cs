namespace Hotfix.Engine.State;

/// <summary>A request for a change.</summary>
public readonly record struct StateContext(GameStateName StateName, object? Data);
