using System.Security.Cryptography;
using Google.Protobuf;

namespace LocalServer;

/// <summary>
/// Stores one file per player and a backup of the previous save. Each file starts with a hash of its content to detect damage. A kill at
/// any moment leaves at least one of the two intact.
/// </summary>
internal sealed class PlayerStore(string folder, Action<string> logError)
{
    private const string Current = ".player";
    private const string Previous = ".previous";
    private const int MostTries = 40,
        BetweenTries = 50;

    /// <summary>The worst damage found while reading so far.</summary>
    public SaveDamage Damage { get; private set; }

    public Player? Find(string account) => All().FirstOrDefault(player => player.Accounts.Contains(account));

    public IEnumerable<Player> All() =>
        Directory
            .EnumerateFiles(folder)
            .Where(file => Path.GetExtension(file) is Current or Previous)
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Distinct()
            .ToList()
            .Select(uid => Load(uid) is { } player && player.Uid == uid ? player : null) // not a copy that somebody made in this folder
            .OfType<Player>();

    public bool Exists(string uid) => File.Exists(PathOf(uid, Current)) || File.Exists(PathOf(uid, Previous));

    public void Save(Player player)
    {
        string current = PathOf(player.Uid, Current);
        string unfinished = PathOf(player.Uid, ".new");
        byte[] content = player.ToByteArray();
        using (var file = File.Create(unfinished))
        {
            file.Write(SHA256.HashData(content));
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(current))
            Move(current, PathOf(player.Uid, Previous));
        Move(unfinished, current);
    }

    /// <summary>Deletes the current file last, so that a kill in between cannot bring back an older state.</summary>
    public void Delete(string uid)
    {
        foreach (string file in Directory.GetFiles(folder, uid + ".*").OrderBy(file => file == PathOf(uid, Current)))
            File.Delete(file);
    }

    private Player? Load(string uid)
    {
        // A kill between two moves leaves only the previous file, which is no damage.
        bool hasCurrent = File.Exists(PathOf(uid, Current));
        if (Read(PathOf(uid, Current)) is { } player)
            return player;
        var older = Read(PathOf(uid, Previous));
        var damage =
            older is null ? SaveDamage.Everything
            : hasCurrent ? SaveDamage.LastUpload
            : SaveDamage.None;
        if (damage > Damage)
            Damage = damage;
        return older;
    }

    private Player? Read(string path)
    {
        if (!File.Exists(path))
            return null;
        byte[] bytes = File.ReadAllBytes(path);
        if (bytes.Length > SHA256.HashSizeInBytes)
        {
            var content = bytes.AsSpan(SHA256.HashSizeInBytes);
            if (SHA256.HashData(content).AsSpan().SequenceEqual(bytes.AsSpan(0, SHA256.HashSizeInBytes)))
                return Player.Parser.ParseFrom(content);
        }
        logError($"Set aside a damaged file: {Path.GetFileName(path)}");
        File.Move(path, path + ".damaged", overwrite: true);
        return null;
    }

    /// <summary>On Windows a virus scanner or a backup can hold a file for a moment, and then it cannot be moved.</summary>
    private static void Move(string from, string to)
    {
        for (int tries = 1; ; tries++)
            try
            {
                File.Move(from, to, overwrite: true);
                return;
            }
            catch (Exception error)
                when (error is IOException or UnauthorizedAccessException && OperatingSystem.IsWindows() && tries < MostTries)
            {
                Thread.Sleep(BetweenTries);
            }
    }

    private string PathOf(string uid, string extension) => Path.Combine(folder, uid + extension);
}
