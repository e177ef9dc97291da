namespace GameEngine;

/// <summary>
/// An XML element of a template, material, motion list, figure list or rig. The build has already inlined used templates and expanded the
/// names of pictures and figures to full asset paths.
/// </summary>
/// <param name="File">The source file below the content folder, for messages. Inlined nodes name the file they came from.</param>
/// <param name="Children">The elements with a name: objects, and motions or clips of a list.</param>
/// <param name="Components">The elements without a name: further components, and keys of a motion or poses of a clip.</param>
public sealed record TemplateNode(
    string Tag,
    string File,
    int Line,
    TemplateAttribute[] Attributes,
    TemplateNode[] Children,
    TemplateNode[] Components
)
{
    public string? Name => this["name"];

    /// <summary>The source location in compiler format: "UI/Some.prefab(12)".</summary>
    public string Place => $"{File}({Line})";

    /// <summary>The value as written, or null.</summary>
    public string? this[string key]
    {
        get
        {
            foreach (var attribute in Attributes)
                if (attribute.Key == key)
                    return attribute.Value;
            return null;
        }
    }

    public void Write(PackWriter writer)
    {
        writer.WriteText(Tag);
        writer.WriteText(File);
        writer.WriteCount(Line);
        writer.WriteArray(
            Attributes,
            attribute =>
            {
                writer.WriteText(attribute.Key);
                writer.WriteText(attribute.Value);
            }
        );
        writer.WriteArray(Children, child => child.Write(writer));
        writer.WriteArray(Components, component => component.Write(writer));
    }

    public static TemplateNode Read(PackReader reader) =>
        new(
            reader.ReadText(),
            reader.ReadText(),
            reader.ReadCount(),
            reader.ReadArray(r => new TemplateAttribute(r.ReadText(), r.ReadText())),
            reader.ReadArray(Read),
            reader.ReadArray(Read)
        );
}
