/*
 * Finds a language's text file in the asset pack by its code, so that "en" reads en.json in
 * Folder, and decodes it as UTF-8.
 */
using System.Text;
using GameEngine;
using Ostrel.Core.Localize;
using Ostrel.Core.Loggers;

namespace Game.Hotfix;

/// <summary>Reads the bootstrap's texts, one file for each language.</summary>
public sealed class LocalizationReader : ILocalizationReader
{
    private const string Folder = "Assets/Bundles/Hotfix/Texts/";
    private static readonly LogTag _logTag = new("Localization");

    public string ReadData(string langCode)
    {
        if (GameLoop.Current.Assets.Pack.TryRead($"{Folder}{langCode}.json", out var bytes))
            return Encoding.UTF8.GetString(bytes.Span);
        // A missing language is logged and gives an empty string instead of an exception.
        Logger.Error(_logTag, "Localization data does not contain lang: {0}", langCode);
        return "";
    }
}
