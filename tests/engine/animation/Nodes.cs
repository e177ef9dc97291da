/*
 * Turns XML text into template nodes, and on request into a living object. Parse is enough for
 * motions and figures. Make goes further: it packs the parsed node into a content index on disk,
 * opens that as a pack and creates the object from the loaded prefab, so templates take the route
 * of real content.
 */
using System.Xml;
using System.Xml.Linq;
using GameEngine;

namespace Tests.Engine.Animations;

/// <summary>Small templates and lists of motions and figures, written in the tests themselves.</summary>
internal static class Nodes
{
    /// <summary>
    /// Line info has to be requested here, or Read would get 0 for the line of each node.
    /// </summary>
    public static TemplateNode Parse(string xml) => Read(XElement.Parse(xml, LoadOptions.SetLineInfo));

    /// <summary>Creates an object from the template's XML, through a pack that holds nothing else.</summary>
    public static SceneObject Make(string template, Headless world)
    {
        string folder = Path.Combine(world.Services.UserFolder, "content");
        Directory.CreateDirectory(folder);
        // Every call writes to the same file, so a later template replaces the earlier one in that
        // world's folder.
        File.WriteAllBytes(Path.Combine(folder, ContentFormat.IndexFile), Pack("it", Parse(template)));
        var assets = new AssetStore(ContentPack.Open(folder), world.Graphics);
        return ((Prefab)assets.Load<Prefab>("it").Content!).Create();
    }

    private static byte[] Pack(string path, TemplateNode node)
    {
        // Both writers number their strings in this one dictionary. The string table can therefore
        // be written only after them, although it stands before their bytes in the result.
        var numbers = new Dictionary<string, int>();
        using PackWriter file = new(numbers),
            lists = new(numbers),
            all = new([]);
        node.Write(file);
        byte[] bytes = file.ToArray();
        foreach (int count in (ReadOnlySpan<int>)[0, 0, 0, 1]) // pages, sprites, sounds, files
            lists.WriteCount(count);
        lists.WriteText(path);
        lists.Write((byte)FileKind.Template);
        lists.WriteCount(0);
        lists.WriteCount(bytes.Length);
        all.Write(ContentFormat.Magic);
        all.Write(ContentFormat.Version);
        // Sorted by number, so that a string's position in the table equals the number used for
        // it.
        all.WriteArray(numbers.OrderBy(text => text.Value).Select(text => text.Key).ToArray(), all.Write);
        return [.. all.ToArray(), .. lists.ToArray(), .. bytes];
    }

    private static TemplateNode Read(XElement element)
    {
        // A lookup gives an empty sequence for a missing key, so an element without children needs
        // no special case. Named and unnamed children keep their order within their own group.
        var inner = element.Elements().Select(Read).ToLookup(node => node.Name is not null);
        return new(
            element.Name.LocalName,
            "test",
            ((IXmlLineInfo)element).LineNumber,
            [.. element.Attributes().Select(a => new TemplateAttribute(a.Name.LocalName, a.Value))],
            [.. inner[true]],
            [.. inner[false]]
        );
    }
}
