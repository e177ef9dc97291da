namespace Game;

/// <summary>The two entries of the game logic, which the shell is built without.</summary>
public sealed record GameLogic(Action Start, Action OnApplicationQuit);
