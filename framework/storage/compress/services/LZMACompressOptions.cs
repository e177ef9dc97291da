namespace Ostrel.Core.Compress.Services;

/// <summary>Both values must be set; see <see cref="LZMACompressService.DefaultOptions"/>.</summary>
public class LZMACompressOptions : CompressServiceOptions
{
    public LZMASpeed Speed { get; set; }
    public LZMADictionarySize DictionarySize { get; set; }
}

/// <summary>The encoder's number of fast bytes.</summary>
public enum LZMASpeed
{
    Fastest = 5,
    VeryFast = 8,
    Fast = 16,
    Medium = 32,
    Slow = 64,
    VerySlow = 128,
}

/// <summary>The only sizes that are written and read.</summary>
public enum LZMADictionarySize
{
    VerySmall = 1 << 16,
    Small = 1 << 20,
    Medium = 1 << 22,
    Large = 1 << 23,
    Larger = 1 << 24,
    VeryLarge = 1 << 26,
}
