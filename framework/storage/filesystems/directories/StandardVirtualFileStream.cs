namespace Ostrel.Core.FileSystems;

/// <summary>Owns the stream that it wraps.</summary>
public class StandardVirtualFileStream : VirtualFileStream
{
    public StandardVirtualFileStream(Stream fileStream)
    {
        Content = fileStream;
        fileStream.Position = 0;
    }

    protected override Stream Content { get; }

    protected override void Dispose(bool disposing)
    {
        Content.Dispose();
        base.Dispose(disposing);
    }
}
