namespace LocalServer;

/// <summary>How much progress was lost to damaged player files, in rising order.</summary>
public enum SaveDamage
{
    None,

    /// <summary>The latest save was damaged, and the previous one was used.</summary>
    LastUpload,

    /// <summary>Neither file of a player could be read.</summary>
    Everything,
}
