/*
 * Converts between a directory and a package, with a file system on each side. Packing lists the
 * directory, adds each file as a block and writes them together in one final flush. Extraction
 * computes and checks all target paths first, then copies file by file. Both run on the caller's
 * thread and call onProgress from there.
 */
namespace Ostrel.Core.FileSystems;

/// <summary>Packs and unpacks whole directories.</summary>
public static class PackageVirtualFileOperator
{
    /// <summary>Packs a directory with the key of the <see cref="PackageSettings"/> and LZMA compression.</summary>
    public static void CreatePackage(
        VFSPath directory,
        VFSPath outputPath,
        bool force = false,
        Action<ProcessState, float, float>? onProgress = null
    ) =>
        CreatePackage(
            directory,
            outputPath,
            BlockFlags.BlockEncryptXor,
            PackageSettings.Load().DefaultKey,
            BlockFlags.BlockCompressLZMA,
            force,
            onProgress
        );

    /// <param name="directory">An absolute path.</param>
    /// <param name="force">Replaces an existing package.</param>
    public static void CreatePackage(
        VFSPath directory,
        VFSPath outputPath,
        long encryptType,
        long encryptKey,
        long compressType,
        bool force = false,
        Action<ProcessState, float, float>? onProgress = null
    )
    {
        using var source = new StandardVirtualFileSystem();
        source.Open(directory);
        var names = source.List();
        // An older package inside the directory would otherwise be packed into its successor. Full
        // paths are compared, so that two spellings of one path still match.
        names.RemoveAll(name => Path.GetFullPath(directory + name) == Path.GetFullPath(outputPath));
        // PackageVirtualFileSystem.CreatePackage refuses an existing file, so without force the
        // call ends there.
        if (force && File.Exists(outputPath))
            File.Delete(outputPath);

        using var package = PackageVirtualFileSystem.CreatePackage(outputPath);
        package.OnProgress += onProgress;
        for (int i = 0; i < names.Count; i++)
        {
            onProgress?.Invoke(ProcessState.CalculatingBlockInfo, i + 1, names.Count);
            // Closed again at the end of each round; the flush writes the block's RawData and does
            // not need the file.
            using var file = File.OpenRead(directory + names[i]);
            package.AddStream(names[i], file, encryptType, encryptKey, compressType);
        }
        package.Flush(clean: true);
    }

    /// <param name="destPath">A directory that exists.</param>
    /// <param name="force">Replaces existing files.</param>
    /// <param name="onProgress">After each file: its name, its index and the number of files.</param>
    /// <exception cref="PackageFileNameException">A name leads out of the destination; nothing was written.</exception>
    public static void ExtractPackage(VFSPath pkgPath, VFSPath destPath, bool force = false, Action<VFSPath, int, int>? onProgress = null)
    {
        using var package = new PackageVirtualFileSystem();
        package.Open(pkgPath);
        using var destination = new StandardVirtualFileSystem();
        destination.Open(destPath);
        var names = package.List();
        // The prefix test in TargetOf relies on a separator at the end: with "/data/out" alone,
        // "/data/outside/x" would pass.
        string folder = Path.GetFullPath(destPath.AsDirectory());
        // ConvertAll runs to the end before the loop starts. Checked inside the loop, a bad name
        // would come up only after earlier files were written.
        var targets = names.ConvertAll(name => TargetOf(name, folder));

        for (int i = 0; i < names.Count; i++)
        {
            using (var content = (Stream)package.GetStream(names[i]))
            {
                Directory.CreateDirectory(Path.GetDirectoryName(targets[i])!);
                // Ends the extraction at the first file that exists; files extracted before it
                // stay.
                if (!force && File.Exists(targets[i]))
                    throw new FileAlreadyExistException(names[i]);
                using var file = File.Create(targets[i]);
                content.CopyTo(file);
            }
            onProgress?.Invoke(names[i], i, names.Count);
        }
    }

    /// <summary>
    /// GetFullPath resolves the dots before the comparison: with the folder "/out/", the name
    /// "a/../../x" becomes "/x" and is refused. An empty name or one like "sub/" ends in a
    /// separator and is refused too, as it names no file.
    /// </summary>
    private static string TargetOf(string name, string folder)
    {
        // GetFullPath throws an ArgumentException on a null character; the empty target fails the
        // prefix test instead and gives the same exception as other bad names.
        string target = name.Contains('\0') ? "" : Path.GetFullPath(folder + name);
        return target.StartsWith(folder, StringComparison.Ordinal) && !Path.EndsInDirectorySeparator(target)
            ? target
            : throw new PackageFileNameException(name);
    }
}
