using System.Globalization;
using System.IO.Compression;

namespace Tests;

/// <summary>A zip file with the user folder of a closed game and the time at which it was closed. See <see cref="GameOptions.From"/>.</summary>
public sealed record SavedGame(string File)
{
    /// <summary>The stages of the journey that are kept in the repository, in the order in which it passes them.</summary>
    public static readonly string[] Stages = ["lessons", "evening", "middle", "isle", "end"];

    public static string StageFolder => Path.GetFullPath(Path.Combine(BuiltContent.Folder, "../../tests/players/stages"));

    public static SavedGame Stage(string name) => new(Path.Combine(StageFolder, name + ".zip"));

    /// <summary>Writes the zip file. The game must be closed.</summary>
    public void Pack(WholeGame game)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(File))!);
        using var zip = new ZipArchive(System.IO.File.Create(File), ZipArchiveMode.Create);
        zip.Comment = game.World.Time.Now.ToString("O");
        foreach (string file in Directory.GetFiles(game.UserFolder, "*", SearchOption.AllDirectories).Order())
            if (Path.GetExtension(file) is not (".previous" or ".log"))
                zip.CreateEntryFromFile(
                    file,
                    Path.GetRelativePath(game.UserFolder, file).Replace('\\', '/'),
                    CompressionLevel.SmallestSize
                );
    }

    /// <summary>Extracts into a user folder and returns the time at which the game was closed.</summary>
    public DateTimeOffset Unpack(string userFolder)
    {
        using var zip = ZipFile.OpenRead(File);
        zip.ExtractToDirectory(userFolder);
        return DateTimeOffset.Parse(zip.Comment, CultureInfo.InvariantCulture);
    }
}
