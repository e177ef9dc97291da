namespace GameEngine;

/// <summary>The engine's backends and folders. <c>desktop/</c> supplies the real ones, tests recording ones.</summary>
public sealed record Services(IGraphics Graphics, ISoundDevice Sound, IInputSource Input, IWindow Window, TimeProvider Time)
{
    /// <summary>The read-only folder of the built content.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The content pack, if it is already open; otherwise it is opened from <see cref="ContentFolder"/>.</summary>
    public ContentPack? Pack { get; init; }

    /// <summary>Preferences, saved purchases and logs of this user.</summary>
    public required string UserFolder { get; init; }

    /// <summary>The random generator of the rules; tests supply a seeded one. Animations use <see cref="ClipList.Random"/>.</summary>
    public Random Random { get; init; } = new();

    /// <summary>The nominal root of asset paths. The folder need not exist, because assets are read from the pack.</summary>
    public string AssetsFolder => Path.Combine(ContentFolder, "Assets");
}
