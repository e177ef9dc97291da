namespace Hotfix.Engine.State;

/// <summary>A queued request to change the state.</summary>
public readonly record struct StateContext(GameStateName StateName, object? Data);
