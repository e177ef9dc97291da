using GameEngine;

namespace ContentBuild;

/// <summary>Copies built content for a published game, without the build's caches and the files of earlier builds.</summary>
internal static class ContentExport
{
    public static void Run(string built, string target)
    {
        var files = ContentPack.OpenChecked(built).FilesOnDisk.ToHashSet();
        // Pages and sounds are named after their contents, so those of an earlier export would pile up.
        foreach (string folder in (string[])[ContentFormat.PageFolder, ContentFormat.SoundFolder])
        foreach (var old in Directory.CreateDirectory(Path.Combine(target, folder)).GetFiles())
            if (!files.Contains(Path.Combine(folder, old.Name)))
                old.Delete();
        foreach (string file in files)
            File.Copy(Path.Combine(built, file), Path.Combine(target, file), overwrite: true);
    }
}
