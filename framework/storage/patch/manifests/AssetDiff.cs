namespace Ostrel.Core.Patch;

public enum DiffType
{
    ADDED = 0,
    DELETED = 1,
    MODIFIED = 2,
}

/// <param name="asset">The new manifest's entry; for a deleted file, the old one's.</param>
public readonly record struct AssetDiff(AssetInfo asset, DiffType diffType);
