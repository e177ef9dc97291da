namespace LocalServer;

/// <summary>What damaged player files have cost, the worst last.</summary>
public enum SaveDamage
{
    None,

    /// <summary>The state before the last one took its place.</summary>
    LastUpload,

    /// <summary>Neither file of a player could be read.</summary>
    Everything,
}
