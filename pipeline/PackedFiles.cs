using ContentBuild.Pictures;
using ContentBuild.Sounds;
using GameEngine;

namespace ContentBuild;

/// <summary>Writes assets.pack; <see cref="ContentFormat"/> describes it.</summary>
internal sealed class PackedFiles
{
    private readonly Dictionary<string, int> _texts = [];
    private readonly List<(string Path, FileKind Kind, byte[] Bytes)> _files = [];

    public void Add(string path, byte[] bytes) => _files.Add((path, FileKind.Bytes, bytes));

    public void Add(string path, TemplateNode template)
    {
        using var writer = new PackWriter(_texts);
        template.Write(writer);
        _files.Add((path, FileKind.Template, writer.ToArray()));
    }

    public void Write(Stream stream, PictureBuild pictures, SoundBuild sounds)
    {
        byte[] index = Index(pictures, sounds);
        using var writer = new BinaryWriter(stream);
        writer.Write(ContentFormat.Magic);
        writer.Write(ContentFormat.Version);
        writer.Write7BitEncodedInt(_texts.Count);
        foreach (var text in _texts.OrderBy(text => text.Value))
            writer.Write(text.Key);
        writer.Write(index);
        foreach (var file in _files)
            writer.Write(file.Bytes);
    }

    private byte[] Index(PictureBuild pictures, SoundBuild sounds)
    {
        using var writer = new PackWriter(_texts);
        writer.WriteArray(pictures.Pages, page => page.Write(writer));
        writer.WriteArray(
            pictures.Sprites,
            sprite =>
            {
                writer.WriteText(sprite.Key);
                sprite.Value.Write(writer);
            }
        );
        writer.WriteArray(
            sounds.Sounds,
            sound =>
            {
                writer.WriteText(sound.Key);
                writer.WriteText(sound.Value.File);
                writer.WriteCount(sound.Value.Variants);
            }
        );
        int start = 0;
        writer.WriteArray(
            _files,
            file =>
            {
                writer.WriteText(file.Path);
                writer.Write((byte)file.Kind);
                writer.WriteCount(start);
                writer.WriteCount(file.Bytes.Length);
                start += file.Bytes.Length;
            }
        );
        return writer.ToArray();
    }
}
