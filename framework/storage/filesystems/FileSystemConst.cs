using Ostrel.Core.Loggers;

namespace Ostrel.Core.FileSystems;

public static class FileSystemConst
{
    public static readonly LogTag LogTag = new("VirtualFileSystem");
}
