namespace Ostrel.Core.Localize;

public interface ILocalizationReader
{
    /// <summary>Returns all texts of a language as one JSON object, or null or empty when there are none.</summary>
    string? ReadData(string langCode);
}
