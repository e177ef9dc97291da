namespace Ostrel.Core.Localize;

public interface ILocalization
{
    /// <summary>The code of the current language, such as "en_US".</summary>
    string Language { get; set; }

    string GetText(string textId);

    /// <summary>Raised when the language changes.</summary>
    event Action<string>? OnLocalize;
}
