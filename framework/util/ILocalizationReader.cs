namespace Ostrel.Core.Localize;

public interface ILocalizationReader
{
    /// <summary>All texts of a language as one JSON object, or nothing when it has none.</summary>
    string? ReadData(string langCode);
}
