/*
 * Reads and writes the player's preferences under keys of one to three parts. The overloads with
 * several parts join them through __CombineKey and then make the same store call as the one-part
 * form, so a value is found again only with the same parts in the same order. Setters change the
 * store, and Save writes pending changes to disk at once.
 */
using GameEngine;

namespace Game.Common;

/// <summary>The stored settings of this player. A key has one to three parts: ("AdBottleState", "12345") is "AdBottleState-12345".</summary>
public static class PlayerPrefsUtils
{
    /// <summary>
    /// Looked up on each call instead of being cached, so it follows the current game loop.
    /// </summary>
    private static Preferences Store => GameLoop.Current.Preferences;

    /// <summary>
    /// A null part counts as empty, so ("A", null) gives "A-". Parts that contain a hyphen can
    /// meet: ("A-B", "C") and ("A", "B-C") both give "A-B-C".
    /// </summary>
    public static string __CombineKey(params ReadOnlySpan<string?> parts) => string.Join('-', parts);

    public static void SetInt(string key, int value) => Store.SetInt(key, value);

    public static void SetInt(string key1, string key2, int value) => Store.SetInt(__CombineKey(key1, key2), value);

    public static void SetInt(string key1, string key2, string key3, int value) => Store.SetInt(__CombineKey(key1, key2, key3), value);

    /// <summary>
    /// A stored 0 looks the same as a missing key unless the caller passes another default, as
    /// LanguageDef does with -1.
    /// </summary>
    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);

    public static int GetInt(string key1, string key2, int defaultValue = 0) => Store.GetInt(__CombineKey(key1, key2), defaultValue);

    public static int GetInt(string key1, string key2, string key3, int defaultValue = 0) =>
        Store.GetInt(__CombineKey(key1, key2, key3), defaultValue);

    public static void SetFloat(string key, float value) => Store.SetFloat(key, value);

    public static void SetFloat(string key1, string key2, float value) => Store.SetFloat(__CombineKey(key1, key2), value);

    public static void SetFloat(string key1, string key2, string key3, float value) =>
        Store.SetFloat(__CombineKey(key1, key2, key3), value);

    public static float GetFloat(string key, float defaultValue = 0) => Store.GetFloat(key, defaultValue);

    public static float GetFloat(string key1, string key2, float defaultValue = 0) =>
        Store.GetFloat(__CombineKey(key1, key2), defaultValue);

    public static float GetFloat(string key1, string key2, string key3, float defaultValue = 0) =>
        Store.GetFloat(__CombineKey(key1, key2, key3), defaultValue);

    // The value and the default are strings too, so only the one-part getter can omit the default.
    public static void SetString(string key, string value) => Store.SetString(key, value);

    /// <summary>
    /// The last string is the value: ("A", "B", "C") stores "C" under "A-B".
    /// </summary>
    public static void SetString(string key1, string key2, string value) => Store.SetString(__CombineKey(key1, key2), value);

    public static void SetString(string key1, string key2, string key3, string value) =>
        Store.SetString(__CombineKey(key1, key2, key3), value);

    public static string GetString(string key) => Store.GetString(key);

    /// <summary>
    /// The second string is the default, not a key part: ("A", "B") reads "A" and returns "B" if it
    /// is missing, whereas HasKey("A", "B") looks for "A-B".
    /// </summary>
    public static string GetString(string key, string defaultValue) => Store.GetString(key, defaultValue);

    public static string GetString(string key1, string key2, string defaultValue) =>
        Store.GetString(__CombineKey(key1, key2), defaultValue);

    public static string GetString(string key1, string key2, string key3, string defaultValue) =>
        Store.GetString(__CombineKey(key1, key2, key3), defaultValue);

    public static bool HasKey(string key) => Store.Has(key);

    public static bool HasKey(string key1, string key2) => Store.Has(__CombineKey(key1, key2));

    public static bool HasKey(string key1, string key2, string key3) => Store.Has(__CombineKey(key1, key2, key3));

    public static void DeleteKey(string key) => Store.Delete(key);

    public static void DeleteKey(string key1, string key2) => Store.Delete(__CombineKey(key1, key2));

    public static void DeleteKey(string key1, string key2, string key3) => Store.Delete(__CombineKey(key1, key2, key3));

    /// <summary>
    /// Also removes the stored language, so GetLanguage falls back to the device's.
    /// </summary>
    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Writes pending changes to disk now.</summary>
    public static void Save() => Store.Save();
}
