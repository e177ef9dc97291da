using Ostrel.Core.Localize;

namespace Tests.Framework;

public class LocalizationTests
{
    private sealed class Reader : ILocalizationReader
    {
        public int Reads;

        public string? ReadData(string langCode)
        {
            Reads++;
            return langCode switch
            {
                "en_US" => """{ "ID_OK": "Fine", "ID_COUNT": 3 }""",
                "de_DE" => "{ broken",
                _ => null,
            };
        }
    }

    [Fact]
    public void Reads_a_language_once_and_reports_what_is_missing()
    {
        using var log = new LogRecorder();
        var reader = new Reader();
        var localization = new Localization();
        var changes = new List<string>();
        localization.OnLocalize += changes.Add;
        localization.Create(reader);
        Assert.Equal("zh_CN", localization.Language);

        localization.Language = "en_US";
        localization.Language = "en_US";
        Assert.Equal(["en_US"], changes);
        Assert.Equal(("Fine", "3", ""), (localization.GetText("ID_OK"), localization.GetText("ID_COUNT"), localization.GetText("ID_NONE")));
        Assert.Equal(1, reader.Reads);

        localization.Language = "fr_FR";
        Assert.Equal("", localization.GetText("ID_OK"));
        Assert.Equal("", localization.GetText("ID_OK"));
        localization.Language = "de_DE";
        Assert.Equal("", localization.GetText("ID_OK"));

        Assert.Equal(
            [
                "Error Localization: No text Id defined in dict: ID_NONE",
                "Error Localization: Read localization data failed: fr_FR",
                "Error Localization: Read localization data failed: fr_FR",
                "Error Localization: Parse localization data failed: de_DE, exception: System.Text.Json.JsonException",
            ],
            log.Lines.Select(line => line.Split(": '")[0])
        );
    }
}
