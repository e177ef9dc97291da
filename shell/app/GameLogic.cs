namespace Game;

/// <summary>The entry points of the game logic, passed in because the shell does not reference that assembly.</summary>
public sealed record GameLogic(Action Start, Action OnApplicationQuit);
