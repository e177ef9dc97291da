using Game;
using Game.Common;
using Game.Constant;
using Ostrel.Core.Events;
using Tests.Game.Core;
using XlsxConvert.Auto.LanguageConf;

namespace Tests.Shell;

public sealed class LocalizeTests : IDisposable
{
    private readonly TestContent _content = new TestContent().Table(
        new LanguageConf_Language_Record
        {
            Id = "ID_BOAT",
            English = "boat",
            Complex = "船",
            Dutch = "boot",
        }
    );
    private readonly TestLoop _loop;

    public LocalizeTests()
    {
        _loop = new(contentFolder: _content.Write());
        GameApp.Instance().Initialize();
    }

    public void Dispose()
    {
        GameApp.Instance().Destroy();
        _loop.Dispose();
        _content.Dispose();
    }

    [Theory]
    [InlineData(LanguageType.TraditionalChinese, "船")]
    [InlineData(LanguageType.Dutch, "boot")]
    [InlineData((LanguageType)57, "boat")]
    public void Speaks_the_chosen_language(LanguageType language, string text)
    {
        var heard = new List<string>();
        GameApp.Instance().ChangeLanguage(LanguageType.English);
        GameApp.Instance().GetLocalization().OnLocalize += heard.Add;
        GameApp.Instance().ChangeLanguage(language);
        GameApp.Instance().ChangeLanguage(language);
        Assert.Equal(text, GameApp.Instance().GetLocalization().GetText("ID_BOAT"));
        Assert.Equal([language.ToString()], heard);
    }

    [Fact]
    public void A_missing_text_is_reported_and_empty()
    {
        var missed = new List<object?>();
        GameApp.Instance().GetEventDispatcher().AddEventListener((IEvent e) => missed.Add(e.GetContext()), (int)SysEventIdDef.LanguageMiss);
        Assert.Empty(GameApp.Instance().GetLocalization().GetText("ID_LOST"));
        Assert.Contains("ID_LOST", Assert.Single(missed)!.ToString());
    }
}
