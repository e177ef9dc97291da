using GameEngine;

namespace ContentBuild.Templates;

/// <summary>Reads and checks templates, materials, motions, figures and rigs.</summary>
internal sealed class TemplateBuild(ContentFolder content, Diagnostics diagnostics)
{
    private const string Styles = "text-styles.csv";

    /// <summary>The parsed files by asset path.</summary>
    public SortedDictionary<string, TemplateNode> Templates { get; } = new(StringComparer.Ordinal);

    public void Run(Func<string, bool> hasText)
    {
        foreach (var (line, cells) in content.Rows(Styles).Where(row => TextStyle.Parse(string.Join(',', row.Cells)) == null))
        {
            diagnostics.Error(Styles, line, 1, "expected: style,size,fill,outline");
            return;
        }
        var reader = new TemplateReader(content, diagnostics);
        var nodes = reader.Names.Select(reader.Read).ToList();
        if (nodes.Find(node => node.File == "motions.xml") is { } motions && nodes.Find(node => node.File == "figures.xml") is { } figures)
        {
            var checks = new TemplateChecks(motions, figures, hasText, diagnostics);
            foreach (var node in nodes.Where(node => node.File.EndsWith(".prefab", StringComparison.Ordinal)))
                checks.Check(node);
        }
        nodes.AddRange(content.Named("/rig.txt").Select(ReadRig).OfType<TemplateNode>());
        foreach (var node in nodes)
            Templates.Add(ContentFolder.AssetPath(node.File, Path.GetExtension(node.File)), node);
    }

    private TemplateNode? ReadRig(string name)
    {
        try
        {
            return RigReader.Read(name, content);
        }
        catch (ContentException error)
        {
            error.Report(diagnostics);
            return null;
        }
    }
}
