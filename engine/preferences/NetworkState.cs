namespace GameEngine;

/// <summary>The values are those of the server protocol, in which 1 is a mobile network.</summary>
public enum NetworkState
{
    None = 0,
    Local = 2,
}
