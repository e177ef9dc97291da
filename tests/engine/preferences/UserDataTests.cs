/*
 * Checks what the engine keeps in the user's folder: preferences, protected texts and the device's
 * id, and also the language the device reports. Each test works in the folder of its own Headless
 * world. Things are written through one object and read through a new one, so the answer has to
 * come from the files and not from memory.
 */
using System.Globalization;
using GameEngine;

namespace Tests.Engine.Preferences;

public sealed class UserDataTests : IDisposable
{
    private readonly Headless _world = Headless.Create();

    public void Dispose() => _world.Dispose();

    private string Folder => _world.Services.UserFolder;

    /// <summary>
    /// The full name is needed because within this namespace Preferences alone means the namespace.
    /// </summary>
    private GameEngine.Preferences Open() => new(Folder);

    [Fact]
    public void Preferences_outlive_the_program()
    {
        var saved = Open();
        saved.SetInt("sound", 0);
        saved.SetFloat("scale", -1.5f);
        saved.SetString("name", "Ö \"日本\"\n");
        saved.SetInt("gone", 1);
        saved.Delete("gone");
        Assert.True(saved.Save());
        // Set after Save and not saved again, so the file must still hold 0.
        saved.SetInt("sound", 7);

        var read = Open();
        // The fallback differs from the stored 0, which shows that a stored zero is not taken for
        // a missing value.
        Assert.Equal(0, read.GetInt("sound", 1));
        Assert.Equal(-1.5f, read.GetFloat("scale"));
        Assert.Equal("Ö \"日本\"\n", read.GetString("name"));
        Assert.False(read.Has("gone"));
        Assert.Equal(
            (0, 5, 0f, "", "x"),
            (read.GetInt("gone"), read.GetInt("gone", 5), read.GetFloat("gone"), read.GetString("gone"), read.GetString("gone", "x"))
        );
        // DeleteAll reaches the file only with the following Save.
        read.DeleteAll();
        read.Save();
        Assert.False(Open().Has("sound"));
    }

    /// <summary>
    /// An empty file, JSON that breaks off and JSON that is no object. All three must give the
    /// fallback and still allow saving.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"sound\": \"1\"")]
    [InlineData("[1]")]
    public void Damaged_preferences_start_anew(string content)
    {
        File.WriteAllText(Path.Combine(Folder, "preferences.json"), content);
        var preferences = Open();
        Assert.Equal(3, preferences.GetInt("sound", 3));
        preferences.SetInt("sound", 1);
        Assert.True(preferences.Save());
        Assert.Equal(1, Open().GetInt("sound"));
    }

    /// <summary>Backups and virus scanners do that on Windows. Without waiting, all preferences would start anew.</summary>
    [Fact]
    public async Task Files_that_another_program_holds_for_a_moment_are_waited_for()
    {
        var saved = Open();
        saved.SetInt("sound", 0);
        saved.Save();
        foreach (string file in new[] { "preferences.json", "preferences.json.next" })
        {
            // FileShare.None shuts out other openers until the handle is disposed 200 milliseconds
            // later on another thread, while Open and Save run here. OpenOrCreate is used as the
            // second file need not exist yet.
            var held = new FileStream(Path.Combine(Folder, file), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            var release = Task.Delay(200).ContinueWith(_ => held.Dispose());
            var read = Open();
            // If the held file were taken for a missing one, this would be the fallback 1.
            Assert.Equal(0, read.GetInt("sound", 1));
            read.SetString("held", file);
            Assert.True(read.Save());
            // The handle must be closed before the next pass, and a failure in disposing it shows
            // up here.
            await release;
        }
    }

    [Fact]
    public void A_protected_text_can_be_read_only_with_its_key_and_unchanged()
    {
        var errors = new List<string>();
        void Listen(EngineLogKind kind, string text) => errors.Add(text);
        // Written is static, so the listener is taken off in the finally block, or it would go on
        // hearing other tests.
        EngineLog.Written += Listen;
        try
        {
            var text = new ProtectedText(Folder, "purchases");
            // A text that was not written yet is empty and no error, as the empty list shows
            // below.
            Assert.Equal("", text.Read());
            text.Write("order-17");
            Assert.Equal("order-17", new ProtectedText(Folder, "purchases").Read());
            Assert.Empty(errors);

            string file = Path.Combine(Folder, "purchases.protected"),
                key = Path.Combine(Folder, "protected.key");
            byte[] stored = File.ReadAllBytes(file);
            // Latin1 turns each byte into one character, so the search sees the raw bytes.
            Assert.DoesNotContain("order", System.Text.Encoding.Latin1.GetString(stored));
            // One changed bit in the last byte is enough to make the whole text unreadable.
            stored[^1] ^= 1;
            File.WriteAllBytes(file, stored);
            Assert.Equal("", text.Read());

            text.Write("order-18");
            File.Delete(key);
            Assert.Equal("", text.Read());
            // One error for the changed file and one for the missing key. Both reads returned an
            // empty text instead of throwing.
            Assert.Equal(2, errors.Count);
        }
        finally
        {
            EngineLog.Written -= Listen;
        }
    }

    [Fact]
    public void The_device_keeps_its_id()
    {
        string id = new Device(Folder).Id;
        Assert.Equal(id, new Device(Folder).Id);
        using var other = Headless.Create();
        Assert.NotEqual(id, new Device(other.Services.UserFolder).Id);
    }

    /// <summary>
    /// Chinese is told apart by script, which the country decides: CN gives Hans, TW and HK give
    /// Hant. Without a country it stays zh.
    /// </summary>
    [Theory]
    [InlineData("pt-BR", "pt")]
    [InlineData("de", "de")]
    [InlineData("zh-CN", "zh-Hans")]
    [InlineData("zh-TW", "zh-Hant")]
    [InlineData("zh-HK", "zh-Hant")]
    [InlineData("zh", "zh")]
    public void The_language_is_told_without_its_country(string culture, string language)
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new(culture);
        try
        {
            Assert.Equal(language, new Device(Folder).Language);
        }
        finally
        {
            CultureInfo.CurrentUICulture = before;
        }
    }
}
