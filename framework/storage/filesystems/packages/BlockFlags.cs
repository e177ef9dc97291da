namespace Ostrel.Core.FileSystems;

/// <summary>The bits of <see cref="PackageBlockInfo.Flags"/>.</summary>
public static class BlockFlags
{
    public const long BlockExists = 0x1;
    public const long BlockDeleted = 0x2;

    /// <summary>Shifted right by 8, this field is a compress type.</summary>
    public const long BlockCompressed = 0xF00;
    public const long BlockCompressLZMA = 0x100;
    public const long BlockCompressLZ4 = 0x200;
    public const long BlockCompressZSTD = 0x300;
    public const long BlockCompressZLIB = 0x400;

    /// <summary>Shifted right by 12, this field is a crypto type.</summary>
    public const long BlockEncrypted = 0xF000;
    public const long BlockEncryptXor = 0x1000;

    /// <summary>Reserved: there is no such crypto service.</summary>
    public const long BlockEncryptAes = 0x2000;

    // The version fields are reserved: never set, and kept as they were read.
    public const long BlockVerMajor = 0xFF000000;
    public const long BlockVerMinor = 0x00FF0000;
    public const long BlockInitVer = 0x01000000;
}
