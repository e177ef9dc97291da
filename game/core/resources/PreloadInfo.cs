/*
 * Pairs an asset's path with its type, compared by value.
 */
namespace Hotfix.Engine.Resource;

public readonly record struct PreloadInfo(string AssetPath, Type AssetType);
