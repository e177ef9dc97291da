using GameEngine;

namespace Ostrel.UI;

/// <summary>A set of sprites, looked up by file name.</summary>
public sealed class UISpriteAsset(IReadOnlyList<Sprite> sprites)
{
    public Sprite? GetSpriteByName(string name) => sprites.FirstOrDefault(sprite => NameOf(sprite) == name);

    public List<Sprite> GetSpritesContainsName(string name) =>
        [.. sprites.Where(sprite => NameOf(sprite).Contains(name, StringComparison.Ordinal))];

    private static string NameOf(Sprite sprite) => Path.GetFileNameWithoutExtension(sprite.Path);
}
