namespace Ostrel.Core.FileSystems;

public static class PackageFileSystemConst
{
    public const long Id = 0x70656C6D6F72;
    public const long Version = 2;
    public const string Ext = ".vpk";

    /// <summary>The name of the last block, which lists the names of all others.</summary>
    public const string FileListFileName = "//__VPK_FILE_LIST__//";
    public const long FileListCompressType = BlockFlags.BlockCompressLZMA;
}
