namespace GameEngine;

/// <summary>The values are those of the server protocol, in which 1 is a mobile network.</summary>
public enum NetworkState
{
    None = 0,

    /// <summary>A mobile data network, which a desktop cannot tell from a local one.</summary>
    Carrier = 1,
    Local = 2,
}
