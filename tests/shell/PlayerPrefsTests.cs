using System.Globalization;
using Game.Common;

namespace Tests.Shell;

public sealed class PlayerPrefsTests : IDisposable
{
    private readonly TestLoop _loop = new();
    private readonly CultureInfo _culture = CultureInfo.CurrentUICulture;

    public void Dispose()
    {
        CultureInfo.CurrentUICulture = _culture;
        _loop.Dispose();
    }

    [Fact]
    public void Keys_are_joined_from_their_parts()
    {
        PlayerPrefsUtils.SetInt("AdBottleState", "12345", 3);
        Assert.Equal(3, PlayerPrefsUtils.GetInt("AdBottleState-12345"));
        Assert.Equal(7, PlayerPrefsUtils.GetInt("AdBottleState", "12345", "1", 7));
        Assert.Equal(0, PlayerPrefsUtils.GetInt("A", "B"));
        PlayerPrefsUtils.SetString("A", "B", "C", "text");
        Assert.Equal(
            ("text", "", "none"),
            (PlayerPrefsUtils.GetString("A-B-C"), PlayerPrefsUtils.GetString("K"), PlayerPrefsUtils.GetString("A", "B", "none"))
        );
        PlayerPrefsUtils.DeleteKey("A", "B", "C");
        Assert.False(PlayerPrefsUtils.HasKey("A-B-C"));
    }

    [Theory]
    [InlineData("pt-BR", null, LanguageType.Portuguese, "pt_BR")]
    [InlineData("zh-CN", null, LanguageType.SimplifiedChinese, "zh_CN")]
    [InlineData("zh-TW", null, LanguageType.TraditionalChinese, "zh_HK")]
    [InlineData("fi-FI", null, LanguageType.English, "en_US")]
    [InlineData("pt-BR", 9, LanguageType.SimplifiedChinese, "zh_CN")]
    [InlineData("pt-BR", 57, (LanguageType)57, "en_US")]
    public void The_choice_of_the_player_comes_before_the_machine(string machine, int? chosen, LanguageType language, string code)
    {
        CultureInfo.CurrentUICulture = new(machine);
        if (chosen is { } number)
            PlayerPrefsUtils.SetInt(LanguageStrDef.PrefKeyLanguage, number);
        Assert.Equal((language, code), (LanguageDef.GetLanguage(), LanguageDef.GetLanguagePhrase()));
    }
}
