using System.Text.Json.Nodes;
using Hotfix.Engine.Localize;

namespace Tests.Shell;

public sealed class LocalizationReaderTests
{
    [Fact]
    public void The_files_of_a_language_are_merged_and_the_later_one_wins()
    {
        using var loop = new TestLoop(content: true);
        string Quit(params string[] files) =>
            (string)
                JsonNode.Parse(new LocalizationReader("Assets/Bundles/Hotfix/Texts", files).ReadData(""))!["ID_HOTFIX_CONFIRM_TEXT_QUIT"]!;
        Assert.Equal("Quit", Quit("de_DE.json", "en_US.json"));
        Assert.NotEqual("Quit", Quit("en_US.json", "de_DE.json"));
        Assert.Throws<FileNotFoundException>(() => Quit("en_US.json", "none.json"));
    }
}
