using System.Globalization;
using System.Text;
using Ostrel.Core.Utils;

namespace Ostrel.Core.FileSystems;

/// <summary>
/// A path with "/" as its only separator. Nothing else is normalised: case, doubled separators and ".." stay as they are.
/// The default value is unset, which differs from the empty path.
/// </summary>
public struct VFSPath : IComparable, IEquatable<VFSPath>
{
    private string _value;

    public VFSPath(string value)
    {
        ArgumentNullException.ThrowIfNull(value);
        _value = PathUtils.NormalizePath(value);
    }

    public static VFSPath GetPath(string value) => new(value);

    public static implicit operator VFSPath(string? value) => new(value ?? "");

    public static implicit operator string(VFSPath path) => path._value;

    public static bool operator ==(VFSPath a, VFSPath b) => a.Equals(b);

    public static bool operator !=(VFSPath a, VFSPath b) => !a.Equals(b);

    public static VFSPath operator +(VFSPath dir, VFSPath fileName) => new(dir.AsDirectory() + fileName._value);

    public static VFSPath operator +(VFSPath dir, string fileName) => dir + (VFSPath)fileName;

    public readonly string GetValue() => _value;

    /// <summary>Changes this path so that it ends with "/".</summary>
    public string AsDirectory() => _value is [.., '/'] ? _value : _value += "/";

    /// <summary>Drops <paramref name="level"/> leading components. A path with too few is returned unchanged.</summary>
    public readonly VFSPath SkipBase(int level = 1)
    {
        string[] parts = _value.Split('/');
        return level <= 0 || level >= parts.Length ? this : new(string.Join('/', parts[level..]));
    }

    /// <summary>Drops <paramref name="level"/> trailing components. A path with too few is returned unchanged.</summary>
    public readonly VFSPath SkipParent(int level = 1)
    {
        string[] parts = _value.Split('/');
        return level <= 0 || level >= parts.Length ? this : new(string.Join('/', parts[..^level]));
    }

    public readonly string GetHash() => MessageDigestUtils.MD5(Encoding.UTF8.GetBytes(_value));

    public readonly string GetFileName() => Path.GetFileName(_value);

    /// <summary>Null for an unset path.</summary>
    public readonly string? GetDirectoryName() =>
        _value?.LastIndexOf('/') switch
        {
            null => null,
            < 0 => "",
            0 => "/",
            int last => _value[..last],
        };

    public readonly VFSPath GetDirectory() => new(GetDirectoryName()!);

    public readonly string GetExtension() => Path.GetExtension(_value);

    /// <summary>Returns the rest of this path after the prefix <paramref name="target"/>.</summary>
    public readonly VFSPath GetRelative(VFSPath target) =>
        _value.StartsWith(target._value, StringComparison.Ordinal)
            ? new(_value[target._value.Length..])
            : throw new PathNotRelativeException(this, target);

    public readonly bool IsAbsolute() => _value is ['/', ..] or [_, ':', '/', ..];

    /// <summary>Compares in the order of the current culture, whereas equality is ordinal.</summary>
    public readonly int CompareTo(object? obj) =>
        CultureInfo.CurrentCulture.CompareInfo.Compare(
            _value,
            obj switch
            {
                VFSPath path => path._value,
                string text => text,
                _ => throw new NotSupportedException(),
            }
        );

    public readonly bool Equals(VFSPath other) => _value == other._value;

    public override readonly bool Equals(object? obj) => obj is VFSPath path ? Equals(path) : obj is string text && _value == text;

    public override readonly int GetHashCode() => _value?.GetHashCode() ?? 0;

    public override readonly string ToString() => _value;
}
