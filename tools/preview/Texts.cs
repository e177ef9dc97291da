using GameEngine;
using Ostrel.Core.Localize;
using XlsxConvert.Auto.LanguageConf;

namespace Preview;

/// <summary>One column of the language table.</summary>
internal sealed class Texts : ILocalization
{
    private readonly Dictionary<string, string> _texts;

    public Texts(ContentPack pack, string language)
    {
        Language = language;
        var rows = LanguageConf_Language.Parser.ParseFrom(pack.Read("Assets/Bundles/Data/Configs/LanguageConf_Language.dat.pb.bytes").Span);
        var column =
            typeof(LanguageConf_Language_Record).GetProperty(language)
            ?? throw new ArgumentException($"There is no language \"{language}\".");
        _texts = rows.Data.ToDictionary(row => row.Id, row => (string)column.GetValue(row)!);
    }

    public event Action<string>? OnLocalize
    {
        add { }
        remove { }
    }

    public string Language { get; set; }

    public string GetText(string textId) => _texts.GetValueOrDefault(textId, textId);
}
