/*
 * Keeps settings as text in a dictionary, which the constructor reads from a JSON file and Save
 * writes back as a whole. The typed getters parse that text, and the typed setters format their
 * values and pass them to SetString. Edits are marked in _changed, so Save writes nothing when
 * there is nothing new.
 */
using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace GameEngine;

/// <summary>The user's key-value settings. Changes are written by <see cref="Save"/>, at the latest when the program ends.</summary>
public sealed class Preferences
{
    /// <summary>
    /// Used for both reading and writing numbers, so the file stays readable when the user's
    /// regional settings change.
    /// </summary>
    private static readonly CultureInfo _plain = CultureInfo.InvariantCulture;
    private readonly string _file;
    private readonly Dictionary<string, string> _values;
    private bool _changed;

    public Preferences(string userFolder)
    {
        _file = Path.Combine(userFolder, "preferences.json");
        _values = Read();
    }

    /// <summary>
    /// A missing key gives null, which fails to parse just as "1.5" or a number too large for an
    /// int does, so each returns the fallback.
    /// </summary>
    public int GetInt(string key, int missing = 0) => int.TryParse(_values.GetValueOrDefault(key), _plain, out int value) ? value : missing;

    public float GetFloat(string key, float missing = 0) =>
        float.TryParse(_values.GetValueOrDefault(key), _plain, out float value) ? value : missing;

    public string GetString(string key, string missing = "") => _values.GetValueOrDefault(key, missing);

    public void SetInt(string key, int value) => SetString(key, value.ToString(_plain));

    public void SetFloat(string key, float value) => SetString(key, value.ToString(_plain));

    public void SetString(string key, string value)
    {
        if (_values.TryGetValue(key, out string? old) && old == value)
            return;
        _values[key] = value;
        _changed = true;
    }

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>
    /// This operator evaluates Remove even when _changed is already true; a short-circuiting ||
    /// would then leave the key in place.
    /// </summary>
    public void Delete(string key) => _changed |= _values.Remove(key);

    public void DeleteAll()
    {
        _changed |= _values.Count > 0;
        _values.Clear();
    }

    /// <summary>Returns false when the file could not be written; the next call tries again.</summary>
    public bool Save()
    {
        if (!_changed)
            return true;
        try
        {
            SafeFile.Write(_file, Pack());
            _changed = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"The preferences could not be saved: {error.Message}");
            return false;
        }
    }

    private ReadOnlySpan<byte> Pack()
    {
        var bytes = new ArrayBufferWriter<byte>();
        using var json = new Utf8JsonWriter(bytes, new() { Indented = true });
        json.WriteStartObject();
        foreach (var (key, value) in _values)
            json.WriteString(key, value);
        json.WriteEndObject();
        // Moves the writer's pending bytes into the buffer; without it the returned span would
        // lack them.
        json.Flush();
        return bytes.WrittenSpan;
    }

    private Dictionary<string, string> Read()
    {
        try
        {
            if (!File.Exists(_file))
                return [];
            using var json = JsonDocument.Parse(SafeFile.Read(_file));
            // Numbers become text too, so 5 is kept as "5". A duplicate name makes ToDictionary
            // throw, which is handled below like malformed JSON.
            return json.RootElement.EnumerateObject().ToDictionary(entry => entry.Name, entry => entry.Value.ToString());
        }
        catch (Exception error)
            when (error is JsonException or InvalidOperationException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The preferences start anew, since \"{_file}\" cannot be read: {error.Message}");
            // _changed stays false, so the unreadable file remains until a setting is changed and
            // saved.
            return [];
        }
    }
}
