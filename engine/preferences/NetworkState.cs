namespace GameEngine;

/// <summary>The numbers are those that the game's requests know; 1 would be a phone's own network.</summary>
public enum NetworkState
{
    None = 0,
    Local = 2,
}
