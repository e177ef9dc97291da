namespace Ostrel.Core.FileSystems;

/// <summary>Copies an open file into memory on a worker thread, and closes it.</summary>
public class StandardReadonlyVirtualFileStreamRequest : ReadonlyVirtualFileStreamRequest
{
    public StandardReadonlyVirtualFileStreamRequest(Stream file) =>
        Task.Run(() => Complete(() => ReadFileStream(file), "Error occurred while reading file: {0}"));

    private static StandardVirtualFileStream ReadFileStream(Stream file)
    {
        using (file)
        {
            var copy = new MemoryStream(checked((int)file.Length));
            file.CopyTo(copy);
            return new(copy);
        }
    }
}
