using GameEngine;

namespace Ostrel.UI;

/// <summary>A set of sprites, looked up by file name.</summary>
public sealed class UISpriteAsset(IReadOnlyList<Sprite> sprites)
{
    public IReadOnlyList<SpriteInfo> SpriteInfos { get; } = [.. sprites.Select((sprite, id) => new SpriteInfo(id, sprite))];

    /// <summary>The atlas page of the first sprite.</summary>
    public Texture? TexSource => SpriteInfos is [var first, ..] ? first.Sprite.Texture : null;

    public SpriteInfo? GetSpriteByName(string spName) => SpriteInfos.FirstOrDefault(info => info.Name == spName);

    public List<SpriteInfo> GetSpritesContainsName(string spName) =>
        [.. SpriteInfos.Where(info => info.Name.Contains(spName, StringComparison.Ordinal))];
}
