using ContentBuild;
using GameEngine;

namespace Tests.Pipeline;

/// <summary>A temporary content folder with a few source files, and an output folder for building it.</summary>
internal sealed class SmallContent : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;

    public SmallContent()
    {
        Write("atlas.csv", "path,group,scale\nUI/,Interface,1.5\nObjects/,Things,2\n");
        Write("slices.csv", "path,left,top,right,bottom\nUI/UICommon/Kit/panel,8,9,10,11\n");
        Write("motions.xml", """<Motions><Motion name="press"><Key at="0"/><Key at=".2" scale="1.1"/></Motion></Motions>""");
        Write("figures.xml", """<Figures><Clip name="Idle"><Pose at="0"/></Clip></Figures>""");
        Write("Audio/instruments.txt", "voice pop\n  sine env .001 .05\n");
        Write("Audio/Sounds/tap.sound", "length .1\nvariants 0 2\nat 0 pop A4\n");
        Write("UI/UICommon/Kit/panel.svg", Picture(40, 40, """<rect x="10" y="10" width="20" height="20" fill="#00f"/>"""));
        Write("Objects/coin.svg", Picture(208, 240, """<rect x="50" y="100" width="60" height="80" fill="#f00"/>"""));
        Write(
            "UI/Frame.prefab",
            """
            <UIImage name="Frame" size="100 50" sprite="panel" preview="3">
              <Animation Click="press" default="Click"/>
              <UIText name="Title" text="Old" sample="Words"/>
              <UIImage name="Icon" sprite="Objects/coin"/>
            </UIImage>
            """
        );
    }

    public string Output => Path.Combine(_folder, "built");

    public static string Picture(int width, int height, string shapes) =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{shapes}</svg>""";

    public void Write(string name, string text)
    {
        string path = Path.Combine(_folder, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Delete(string name) => File.Delete(Path.Combine(_folder, "content", name));

    public string[] Build() => [.. ContentBuilder.Run(Path.Combine(_folder, "content"), Output).Lines];

    public ContentPack BuildAndOpen()
    {
        Assert.Empty(Build());
        return ContentPack.Open(Output);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
