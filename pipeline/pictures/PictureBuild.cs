using System.Numerics;
using GameEngine;

namespace ContentBuild.Pictures;

/// <summary>Draws all pictures and lays them on atlas pages, a set of pages for each group.</summary>
internal sealed class PictureBuild(ContentFolder content, Diagnostics diagnostics, BuildCache drawn, BuildCache pageFiles)
{
    private sealed record Sprite(string Name, string Group, DrawnPicture Picture, Vector4 Border);

    public List<PageRecord> Pages { get; } = [];
    public SortedDictionary<string, SpriteRecord> Sprites { get; } = new(StringComparer.Ordinal);

    public void Run()
    {
        if (AtlasRule.Read(content, diagnostics) is not { } rules)
            return;
        var borders = Borders.Read(content, diagnostics);
        var drawer = new PictureDrawer(drawn);
        var sprites = content.Named(".svg").ToList().AsParallel().AsOrdered().Select(name => Draw(name)).OfType<Sprite>().ToList();
        foreach (string group in rules.Select(rule => rule.Group).Distinct())
            Pack(group, sprites.FindAll(sprite => sprite.Group == group));

        Sprite? Draw(string name)
        {
            try
            {
                var rule = AtlasRule.For(name, rules) ?? throw new FormatException($"{AtlasRule.File} names no group for this picture");
                var border = borders.GetValueOrDefault(name);
                PictureNames.Check(name, content.Text(name));
                var picture = drawer.Draw(content.Files[name], rule.Scale, whole: border != default);
                if (!AtlasPacker.Fits(AtlasPage.PaddedSize(picture)))
                    throw new FormatException($"the picture is larger than a page; give it a smaller scale in {AtlasRule.File}");
                return new(name, rule.Group, picture, border);
            }
            catch (ContentException error)
            {
                error.Report(diagnostics);
                return null;
            }
            catch (Exception e)
            {
                diagnostics.Error(name, (e as System.Xml.XmlException)?.LineNumber ?? 1, 1, e.Message);
                return null;
            }
        }
    }

    private void Pack(string group, List<Sprite> sprites)
    {
        // The same picture under two names needs one place only.
        var pictures = sprites
            .Select(sprite => sprite.Picture)
            .Where(picture => picture.Width > 0)
            .DistinctBy(picture => picture.File)
            .ToList();
        var found = pictures
            .Zip(AtlasPacker.Pack([.. pictures.Select(AtlasPage.PaddedSize)]))
            .Select(p => (Picture: p.First, p.Second.Page, X: p.Second.X + AtlasPage.Gutter, Y: p.Second.Y + AtlasPage.Gutter))
            .ToDictionary(place => place.Picture.File);

        foreach (var sprite in sprites)
        {
            var place = found.GetValueOrDefault(sprite.Picture.File);
            Sprites.Add(ContentFolder.AssetPath(sprite.Name, ".png"), Record(sprite, Pages.Count + place.Page, place.X, place.Y));
        }
        foreach (var page in found.Values.GroupBy(place => place.Page).OrderBy(page => page.Key))
            Pages.Add(new AtlasPage(group, [.. page.Select(place => (place.Picture, place.X, place.Y))]).Save(pageFiles));
    }

    private static SpriteRecord Record(Sprite sprite, int page, int x, int y)
    {
        var picture = sprite.Picture;
        var size = picture.Size;
        var (left, top) = (picture.Left / picture.Scale, picture.Top / picture.Scale);
        var padding = new Vector4(left, size.Y - top - picture.Height / picture.Scale, size.X - left - picture.Width / picture.Scale, top);
        return new(page, x, y, picture.Width, picture.Height, size, padding, sprite.Border, Pivot(size));
    }

    /// <summary>
    /// Item pictures are recognised by their canvas size and pivot on the middle of their tile; all others on their centre.
    /// </summary>
    private static Vector2 Pivot(Vector2 size) =>
        new(
            .5f,
            (size.X, size.Y) switch
            {
                (208, 240) => 60 / 240f,
                (416, 440) => 120 / 440f,
                (624, 640) => 174 / 640f,
                _ => .5f,
            }
        );
}
