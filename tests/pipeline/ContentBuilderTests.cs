using System.Numerics;
using System.Text;
using ContentBuild;
using GameEngine;

namespace Tests.Pipeline;

public sealed class ContentBuilderTests : IDisposable
{
    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void Pictures_keep_their_visible_part_and_know_their_place()
    {
        var pack = _content.BuildAndOpen();

        Assert.True(pack.TryGetSprite("Assets/Bundles/Objects/coin.png", out var coin));
        Assert.Equal("Things", pack.Pages[coin.Page].Group);
        Assert.Equal((120, 160), (coin.Width, coin.Height));
        Assert.Equal(new Vector2(208, 240), coin.Size);
        Assert.Equal(new Vector4(50, 60, 98, 100), coin.Padding);
        Assert.Equal(new Vector2(.5f, .25f), coin.Pivot);
        // The edge pixels are repeated outwards, so that filtering does not sample a neighbour.
        Assert.Equal((0xff0000ffu, 0xff0000ffu), (Pixel(pack, coin, 0, 0), Pixel(pack, coin, -1, coin.Height)));

        Assert.True(pack.TryGetSprite("Assets/Bundles/UI/UICommon/Kit/panel.png", out var panel));
        Assert.Equal((60, 60, Vector4.Zero, new Vector4(8, 11, 10, 9)), (panel.Width, panel.Height, panel.Padding, panel.Border));
        Assert.Equal((0u, 0xffff0000u), (Pixel(pack, panel, 0, 0), Pixel(pack, panel, 30, 30)));
    }

    private static uint Pixel(ContentPack pack, SpriteRecord sprite, int x, int y)
    {
        var page = pack.Pages[sprite.Page];
        var (stripe, row) = Math.DivRem(sprite.Y + y, PageRecord.StripeRows);
        byte[] pixels = new byte[page.Bytes(stripe)];
        pack.ReadStripe(sprite.Page, stripe, pixels);
        return BitConverter.ToUInt32(pixels, (row * page.Width + sprite.X + x) * 4);
    }

    [Fact]
    public void A_used_template_stands_in_its_place_and_the_one_that_uses_it_wins()
    {
        _content.Write(
            "UI/Window.prefab",
            """
            <Object name="Window">

              <Use name="Panel" template="UI/Frame" size="300 200">
                <Animation Click="press"/>
                <UIText name="Title" text="New"/>
                <UIText name="Footer" text="More"/>
              </Use>
            </Object>
            """
        );
        var pack = _content.BuildAndOpen();

        var panel = pack.Template("Assets/Bundles/UI/Window")!.Children[0];
        Assert.Equal(("UIImage", "Panel", "300 200", "UI/Window.prefab(3)"), (panel.Tag, panel.Name, panel["size"], panel.Place));
        Assert.Equal("Assets/Bundles/UI/UICommon/Kit/panel.png", panel["sprite"]);
        Assert.Null(panel["preview"]);
        Assert.Equal(["Title:New", "Icon:", "Footer:More"], panel.Children.Select(child => $"{child.Name}:{child["text"]}"));
        Assert.Null(Assert.Single(panel.Components)["default"]);
        Assert.Equal("UI/Frame.prefab(4)", panel.Children[1].Place);
    }

    [Fact]
    public void A_table_that_cannot_be_read_gives_no_other_errors()
    {
        _content.Write("keys.csv", "table,key,finds\n");
        _content.Write("tables/.~lock.GoodsConf_BoardSize.csv#", "left behind by an editor");
        _content.Write("tables/GoodsConf_BoardSize.csv", "Id;Scale\n1;2\n2;3\n");
        Assert.Contains("(1,1): error CONTENT: the cells are not separated by commas", Assert.Single(_content.Build()));
    }

    [Fact]
    public void Only_listed_names_are_found_in_the_case_as_written()
    {
        _content.Write("Texts/Some.txt", "Grüße");
        var pack = _content.BuildAndOpen();

        Assert.Equal("Grüße", Encoding.UTF8.GetString(pack.Read("Assets/Bundles/Texts/Some.txt").Span));
        Assert.All(
            ["Assets/Bundles/Texts/some.txt", "Assets/Bundles/UI/../Texts/Some.txt", "/etc/passwd", "", "Assets/Bundles/atlas.csv"],
            path => Assert.False(pack.Contains(path) || pack.TryRead(path, out _) || pack.Template(path) != null)
        );
    }

    [Fact]
    public void Sounds_have_all_their_variants()
    {
        var pack = _content.BuildAndOpen();
        Assert.Equal(2, pack.SoundVariants("Assets/Bundles/Audio/Sounds/tap.ogg"));
        short[][] sounds = new[] { "tap.ogg", "tap.2.ogg" }
            .Select(name => new QoaSound(pack.ReadSound("Assets/Bundles/Audio/Sounds/" + name)).Decode())
            .ToArray();
        Assert.All(sounds, samples => Assert.InRange(samples.Max(), 1000, 30000));
        Assert.NotEqual(sounds[0], sounds[1]);
    }

    [Theory]
    [InlineData(
        "UI/A.prefab",
        "<Object name=\"A\">\n<UIImage name=\"B\" ancor=\"top\"/></Object>",
        "(2,19): error CONTENT: <UIImage> has no attribute ancor"
    )]
    [InlineData(
        "UI/A.prefab",
        "<Object name=\"A\">\n<UIImage name=\"B\" anchor=\"topp\"/></Object>",
        "(2,19): error CONTENT: anchor=\"topp\""
    )]
    [InlineData("UI/A.prefab", "<UIImage name=\"A\" size=\"10 1O\"/>", "(1,19): error CONTENT: size=\"10 1O\": expected two numbers")]
    [InlineData(
        "UI/A.prefab",
        "<UIImage name=\"A\" sprite=\"missing\"/>",
        "(1,19): error CONTENT: there is no picture UI/UICommon/Kit/missing.svg"
    )]
    [InlineData(
        "UI/A.prefab",
        "<Object name=\"A\">\n\n<Use name=\"B\" template=\"UI/B\"/></Object>",
        "(3,2): error CONTENT: there is no template UI/B.prefab"
    )]
    [InlineData(
        "UI/A.prefab",
        "<Object name=\"A\">\n<Use name=\"B\" template=\"UI/A\"/></Object>",
        "(2,2): error CONTENT: UI/A.prefab would contain itself"
    )]
    [InlineData(
        "UI/A.prefab",
        "<Object name=\"A\">\n<Animation Click=\"pres\"/></Object>",
        "(2,1): error CONTENT: motions.xml has no motion pres"
    )]
    [InlineData("UI/A.prefab", "<Object name=\"A\">\n<UIImage></Object>", "(2,12): error CONTENT: The 'UIImage' start tag")]
    [InlineData(
        "UI/A.prefab",
        "<Object name=\"A\"><Object name=\"B\"/>\n<Animation body=\"Missing/B\"/></Object>",
        "(2,1): error CONTENT: A has no child Missing/B"
    )]
    [InlineData("Objects/F/rig.txt", "# parts\nhead 1 2 3 4 5 root", "(2,1): error CONTENT: expected: part x y w h pivot-x pivot-y parent")]
    [InlineData("Audio/Sounds/a.sound", "length 1\n\nat 0 drum", "(3,1): error CONTENT: there is no voice \"drum\"")]
    [InlineData("slices.csv", "path,left,top,right,bottom\nUI/x,1,2,3,4", "(2,1): error CONTENT: there is no picture UI/x.svg")]
    [InlineData("Other/a.svg", "<svg/>", "(1,1): error CONTENT: atlas.csv names no group for this picture")]
    [InlineData("UI/a.svg", "<svg width=\"9\" height=\"9\"><path fill=\"$red2\"/></svg>", "(1,39): error CONTENT: there is no $red2")]
    [InlineData(
        "UI/a.svg",
        "<svg width=\"9\" height=\"9\"><g id='s'/>\n<use href=\"#s\" fill=\"url(#red-b)\"/></svg>",
        "(2,27): error CONTENT: there is no red-b"
    )]
    [InlineData(
        "atlas.csv",
        "path,group,scale\nUI/;Interface;1.5\nObjects/;Things;2\n",
        "(2,1): error CONTENT: expected: path,group,scale"
    )]
    [InlineData(
        "text-styles.csv",
        "style,size,fill,outline\nbody;21;#7a4a34;\n",
        "(2,1): error CONTENT: expected: style,size,fill,outline"
    )]
    [InlineData("Game/GameConfig.json", "{\n\"verbose\": 2\n\"os\": 1}", "(3,1): error CONTENT: '\"' is invalid after a value")]
    [InlineData("Game/GameConfig.json", "{\"verbose\": 2,\n\"platformId\": 3}", "(2,16): error CONTENT: \"platformId\" is unknown or has")]
    [InlineData("Game/GameConfig.json", "{\"verbose\": 2,\n\"channel\": null}", "(2,16): error CONTENT: \"channel\" is unknown or has")]
    [InlineData("Game/GameConfig.json", "{\"os\": 1,\n\"verbose\": 3}", "(2,1): error CONTENT: \"verbose\" must be 1, 2, 4, 8 or 16.")]
    [InlineData("Game/GameSettings.json", "{\"frameRat\": 60}", "(1,13): error CONTENT: \"frameRat\" is unknown or has")]
    [InlineData("Hotfix/Texts/en_US.json", "{\"ID\": \"A\"", "(1,11): error CONTENT: ")]
    public void A_mistake_is_reported_once_with_its_place_and_the_game_keeps_what_it_has(string file, string text, string message)
    {
        _content.BuildAndOpen();
        _content.Write(file, text);
        Assert.StartsWith(file + message, Assert.Single(_content.Build()));
        Assert.True(ContentPack.Open(_content.Output).Contains("Assets/Bundles/UI/Frame.prefab"));
    }

    [Theory]
    [InlineData("calendar.json", "{ \"days\": 20,\n\"dayz\": 20 }", "(2,7): error CONTENT: Unknown field: dayz")]
    [InlineData("calendar.json", "{ \"days\": \"many\" }", "(1,17): error CONTENT: Invalid numeric value for type: many")]
    [InlineData("starter.json", "{ \"codes\": { \"SOUP\": { \"bubbles\": {} } } }", "(1,33): error CONTENT: Unknown field: bubbles")]
    public void The_servers_files_are_checked_as_the_server_reads_them(string file, string text, string message)
    {
        var diagnostics = new Diagnostics();
        JsonCheck.Run("server/" + file, text, diagnostics);
        Assert.Equal($"server/{file}{message}", Assert.Single(diagnostics.Lines));
    }

    [Fact]
    public void Templates_that_use_each_other_are_reported()
    {
        _content.Write("UI/A.prefab", """<Object name="A"><Use name="Inner" template="UI/B"/></Object>""");
        _content.Write("UI/B.prefab", """<Object name="B"><Use name="Inner" template="UI/A"/></Object>""");
        Assert.Equal(
            [
                "UI/A.prefab(1,19): error CONTENT: UI/B.prefab would contain itself",
                "UI/B.prefab(1,19): error CONTENT: UI/A.prefab would contain itself",
            ],
            _content.Build()
        );
    }

    [Fact]
    public void A_build_writes_only_what_changed()
    {
        var pack = _content.BuildAndOpen();
        string index = Path.Combine(_content.Output, ContentFormat.IndexFile);
        var built = File.GetLastWriteTimeUtc(index);
        Assert.Empty(_content.Build());
        Assert.Equal(built, File.GetLastWriteTimeUtc(index));

        _content.Write("Objects/coin.svg", SmallContent.Picture(208, 240, """<circle cx="100" cy="100" r="20"/>"""));
        _content.Delete("UI/Frame.prefab");
        var next = _content.BuildAndOpen();
        Assert.Equal(pack.Pages[0].File, next.Pages[0].File);
        Assert.NotEqual(pack.Pages[1].File, next.Pages[1].File);
        Assert.False(next.Contains("Assets/Bundles/UI/Frame.prefab"));
        // Old pages are kept for a game that is still running.
        pack.ReadStripe(1, 0, new byte[pack.Pages[1].Bytes(0)]);
    }
}
