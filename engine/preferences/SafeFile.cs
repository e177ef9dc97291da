namespace GameEngine;

/// <summary>Writes files atomically, and waits for other programs that hold them.</summary>
public static class SafeFile
{
    private const int MostTries = 40,
        BetweenTries = 50;

    /// <summary>After a crash the file has either its old or its new content. With a backup it can also be missing.</summary>
    /// <param name="backup">The file that takes the old content.</param>
    public static void Write(string file, ReadOnlySpan<byte> content, string? backup = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        string next = file + ".next";
        using (var stream = WhenFree(() => new FileStream(next, OwnerOnly(FileMode.Create))))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        if (backup is not null && File.Exists(file))
            WhenFree(() => File.Move(file, backup, overwrite: true));
        WhenFree(() => File.Move(next, file, overwrite: true));
    }

    public static byte[] Read(string file) => WhenFree(() => File.ReadAllBytes(file));

    /// <summary>
    /// Tries for two seconds. On Windows a virus scanner or a backup can hold a file for a moment, and then nobody else can open, move or
    /// delete it.
    /// </summary>
    public static T WhenFree<T>(Func<T> use)
    {
        for (int tries = 1; ; tries++)
            try
            {
                return use();
            }
            catch (Exception error) when (tries < MostTries && IsHeld(error))
            {
                Thread.Sleep(BetweenTries);
            }
    }

    /// <inheritdoc cref="WhenFree{T}"/>
    public static void WhenFree(Action use) =>
        WhenFree(() =>
        {
            use();
            return true;
        });

    /// <summary>"Would block" on Linux and macOS; on Windows a sharing violation, or a denied access when the file would be replaced.</summary>
    public static bool IsHeld(Exception error) =>
        error is IOException { HResult: 11 or 35 or unchecked((int)0x80070020) }
        || (error is UnauthorizedAccessException && OperatingSystem.IsWindows());

    /// <summary>Keeps other users of the machine from reading the file.</summary>
    private static FileStreamOptions OwnerOnly(FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
