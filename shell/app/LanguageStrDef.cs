namespace Game.Common;

public static class LanguageStrDef
{
    /// <summary>Where the player's choice is stored, as the number of a <see cref="LanguageType"/>.</summary>
    public const string PrefKeyLanguage = "languagev1";
}
