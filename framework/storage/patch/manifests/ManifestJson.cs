namespace Ostrel.Core.Patch;

/// <summary>A manifest file or a version file. The names are the keys in the JSON.</summary>
public class ManifestJson
{
    public string? buildNumber = "";
    public string? engineVersion = "";
    public string? assetsVersion = "";
    public string? cdnUrl = "";
    public string? downloadUrl = "";
    public List<AssetInfo>? assets = [];
}
