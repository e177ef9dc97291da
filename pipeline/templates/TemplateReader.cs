using System.Xml;
using System.Xml.Linq;
using GameEngine;

namespace ContentBuild.Templates;

/// <summary>
/// Parses templates, materials and motions into trees. A Use element is replaced by its template, whose attributes, children and
/// components it may override. Picture and figure names are expanded to asset paths.
/// </summary>
internal sealed class TemplateReader(ContentFolder content, Diagnostics diagnostics)
{
    private const string Kit = "UI/UICommon/Kit/";

    /// <summary>Attributes that only a preview uses; they are not packed.</summary>
    private static readonly HashSet<string> _previewOnly = ["preview", "sample"];

    private readonly Dictionary<string, XElement> _roots = content
        .Files.Keys.Where(name => Path.GetExtension(name) is ".prefab" or ".mat" or ".xml")
        .AsParallel()
        .Select(name => (name, Root: Parse(name, content, diagnostics)))
        .Where(file => file.Root != null)
        .ToDictionary(file => file.name, file => file.Root!);

    /// <summary>
    /// The file being read and the templates it includes. Errors are reported only for the outermost file, so each appears once.
    /// </summary>
    private readonly Stack<string> _files = [];

    public IEnumerable<string> Names => _roots.Keys.Order(StringComparer.Ordinal);

    private static XElement? Parse(string name, ContentFolder content, Diagnostics diagnostics)
    {
        try
        {
            return XDocument.Load(new MemoryStream(content.Files[name]), LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException error)
        {
            diagnostics.Error(name, error.LineNumber, error.LinePosition, error.Message);
            return null;
        }
    }

    public TemplateNode Read(string name)
    {
        _files.Push(name);
        var node = Read(_roots[name], isRoot: true);
        _files.Pop();
        return node;
    }

    private TemplateNode Read(XElement element, bool isRoot = false)
    {
        string tag = element.Name.LocalName;
        var used = tag == "Use" ? ReadUsed(element) : null;
        bool isObject = used != null || element.Attribute("name") != null || isRoot && Path.GetExtension(_files.Peek()) == ".prefab";
        var attributes = element
            .Attributes()
            .Where(attribute => tag != "Use" || attribute.Name != "template")
            .Select(attribute => ReadAttribute(attribute, used?.Tag ?? tag, isObject))
            .Where(attribute => !_previewOnly.Contains(attribute.Key))
            .ToArray();
        var inner = element.Elements().Select(child => Read(child)).ToLookup(child => child.Name != null);
        return new(
            used?.Tag ?? tag,
            _files.Peek(),
            Line(element),
            Merge(used?.Attributes, attributes, attribute => attribute.Key),
            Merge(used?.Children, inner[true], child => child.Name),
            Merge(used?.Components, inner[false], component => component.Tag)
        );
    }

    private TemplateNode? ReadUsed(XElement element)
    {
        string name = element.Attribute("template")?.Value ?? "";
        if (!name.EndsWith(".prefab", StringComparison.Ordinal))
            name += ".prefab";
        if (_files.Contains(name))
            ReportCycle(element, name);
        else if (!content.Files.ContainsKey(name))
            Report(element, $"there is no template {name}");
        else if (_roots.ContainsKey(name))
            return Read(name);
        return null;
    }

    private TemplateAttribute ReadAttribute(XAttribute attribute, string tag, bool isObject)
    {
        var (key, value) = (attribute.Name.LocalName, attribute.Value);
        if (AttributeRules.FindError(tag, isObject, key, value) is { } error)
            Report(attribute, error);
        if (key is "sprite" or "shadow" && value.Length > 0)
            value = PicturePath(attribute, value);
        if (key == "sprites")
            value = string.Join(' ', value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => PicturePath(attribute, name)));
        if (key == "figure")
        {
            if (!content.Files.ContainsKey(value + "/rig.txt"))
                Report(attribute, $"there is no figure {value}/rig.txt");
            value = ContentFormat.AssetRoot + value;
        }
        return new(key, value);
    }

    private string PicturePath(XAttribute attribute, string name)
    {
        string picture = name.Contains('/') ? name : Kit + name;
        if (!content.Files.ContainsKey(picture + ".svg"))
            Report(attribute, $"there is no picture {picture}.svg");
        return ContentFolder.AssetPath(picture + ".svg", ".png");
    }

    /// <summary>An own item replaces the used template's item of the same key in place; the other own items are appended.</summary>
    private static T[] Merge<T>(T[]? used, IEnumerable<T> own, Func<T, string?> key)
    {
        if (used == null)
            return [.. own];
        var mine = own.ToList();
        var replaced = used.Select(item => mine.FindIndex(other => key(other) == key(item)) is >= 0 and var i ? mine[i] : item).ToArray();
        return [.. replaced.Distinct(), .. mine.Where(item => !replaced.Contains(item))];
    }

    private void Report(XObject place, string text)
    {
        if (_files.Count == 1)
            diagnostics.Error(_files.Peek(), Line(place), ((IXmlLineInfo)place).LinePosition, text);
    }

    /// <summary>
    /// Reports an include cycle only when it leads back to the outermost file; other cycles are reported with their own files.
    /// </summary>
    private void ReportCycle(XElement element, string name)
    {
        if (name == _files.Last())
            diagnostics.Error(_files.Peek(), Line(element), ((IXmlLineInfo)element).LinePosition, $"{name} would contain itself");
    }

    private static int Line(XObject place) => ((IXmlLineInfo)place).LineNumber;
}
