using System.Security.Cryptography;
using GameEngine;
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

    /// <summary>The damage found while reading so far, by the player's id as the files name it.</summary>
    public Dictionary<string, SaveDamage> Damage { get; } = [];

    public Player? Find(string account) => All().FirstOrDefault(player => player.Accounts.Contains(account));

    public IEnumerable<Player> All() =>
        Directory.GetFiles(folder).Select(UidIn).Distinct().Where(uid => uid.Length > 0).Select(Load).OfType<Player>();

    public bool Exists(string uid) => FilesOf(uid).Any();

    public void Save(Player player)
    {
        byte[] file = new byte[SHA256.HashSizeInBytes + player.CalculateSize()];
        var content = file.AsSpan(SHA256.HashSizeInBytes);
        player.WriteTo(content);
        SHA256.HashData(content, file);
        SafeFile.Write(PathOf(player.Uid, Current), file, backup: PathOf(player.Uid, Previous));
    }

    /// <summary>Deletes the current file last, so that a kill in between cannot bring back an older state.</summary>
    public void Delete(string uid)
    {
        foreach (string file in FilesOf(uid).Reverse())
            SafeFile.WhenFree(() => File.Delete(file));
    }

    private Player? Load(string uid)
    {
        // A kill between two moves leaves only the previous file, which is no damage.
        bool isDamaged = false;
        foreach (string file in FilesOf(uid).Where(file => Path.GetExtension(file) is Current or Previous))
        {
            var player = Read(file);
            if (player?.Uid == uid)
                return player;
            isDamaged |= player is null;
            if (isDamaged)
                Damage.TryAdd(uid, SaveDamage.LastUpload);
        }
        if (isDamaged)
            Damage[uid] = SaveDamage.Everything;
        return null;
    }

    private Player? Read(string path)
    {
        byte[] bytes = SafeFile.Read(path);
        if (bytes.Length > SHA256.HashSizeInBytes)
        {
            var content = bytes.AsSpan(SHA256.HashSizeInBytes);
            if (SHA256.HashData(content).AsSpan().SequenceEqual(bytes.AsSpan(0, SHA256.HashSizeInBytes)))
                return Player.Parser.ParseFrom(content);
        }
        logError($"Set aside a damaged file: {Path.GetFileName(path)}");
        SafeFile.WhenFree(() => File.Move(path, path + ".damaged", overwrite: true));
        return null;
    }

    /// <summary>
    /// The current file, the previous one, and then the newest copy, such as "1234567 (1).player", that somebody or some program made in this
    /// folder. A copy therefore counts only when both files are lost.
    /// </summary>
    private IEnumerable<string> FilesOf(string uid) =>
        Directory
            .GetFiles(folder)
            .Where(file => UidIn(file) == uid)
            .OrderByDescending(file => file == PathOf(uid, Current))
            .ThenByDescending(file => file == PathOf(uid, Previous))
            .ThenByDescending(File.GetLastWriteTimeUtc);

    private static string UidIn(string file) => string.Concat(Path.GetFileName(file).TakeWhile(char.IsAsciiDigit));

    private string PathOf(string uid, string extension) => Path.Combine(folder, uid + extension);
}
