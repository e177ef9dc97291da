namespace GameEngine;

/// <summary>The outside world of a game. <c>desktop/</c> builds the real one, tests one that records.</summary>
public sealed record Services(IGraphics Graphics, ISoundDevice Sound, IInputSource Input, IWindow Window, TimeProvider Time)
{
    /// <summary>What the content build wrote. Plain files that came with the game lie here, too; the game never writes to it.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The content, when it has been opened already.</summary>
    public ContentPack? Pack { get; init; }

    /// <summary>Preferences, saved purchases and logs of this user.</summary>
    public required string UserFolder { get; init; }

    /// <summary>Chance for the rules; a test gives one with a seed. Motions draw from <see cref="ClipList.Random"/>.</summary>
    public Random Random { get; init; } = new();

    /// <summary>The root of all asset paths. Nothing needs to lie there: assets are found in the pack by their names.</summary>
    public string AssetsFolder => Path.Combine(ContentFolder, "Assets");
}
